/** Adds emoji to these fonts if the computer has no font with emoji. */
export type LendEmoji = (fonts: readonly string[]) => void;
