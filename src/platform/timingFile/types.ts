/** Writes the measurements to a file, for developers who inspect this phone. */
export type WriteTimings = (json: string) => void;
