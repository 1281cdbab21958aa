import type { Permit } from '../permit';

export type CopyText = (text: string, permit: Permit) => Promise<void>;

/** The text on the clipboard, empty when there is none or it may not be read. */
export type ReadText = () => Promise<string>;

/** Like `ReadText`, but never asks the user for permission. Returns an empty text instead. */
export type PeekText = ReadText;
