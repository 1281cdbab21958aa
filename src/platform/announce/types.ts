/** Lets a screen reader say something that just appeared, once it has finished its sentence. */
export type Announce = (text: string) => void;
