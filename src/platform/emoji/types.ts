/** Lets these fonts draw emoji, too, where the machine has no font for them. */
export type LendEmoji = (fonts: readonly string[]) => void;
