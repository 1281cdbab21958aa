/** Replaces the measurements kept beside the notes for whoever inspects this phone. */
export type WriteTimings = (json: string) => void;
