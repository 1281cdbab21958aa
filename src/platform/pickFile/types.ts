/** Lets the user pick a file, and gives its text, or null when nothing was picked. */
export type PickTextFile = () => Promise<string | null>;
