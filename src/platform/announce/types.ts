/** Has a screen reader say something after its current sentence. */
export type Announce = (text: string) => void;
