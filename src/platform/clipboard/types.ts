import type { Permit } from '../permit';

export type CopyText = (text: string, permit: Permit) => Promise<void>;

/** The text on the clipboard, empty when there is none or it may not be read. */
export type ReadText = () => Promise<string>;

/** The same, but empty where the user would be asked for leave: they haven't pressed anything yet. */
export type PeekText = ReadText;
