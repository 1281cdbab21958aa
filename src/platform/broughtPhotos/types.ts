import type { PhotoFile } from '@/model/records';

export type BroughtPhoto = {
  /** The note it was dropped on. A pasted one goes where the caret is. */
  readonly noteId?: string;
  /** Keeps it, as `keepPhoto` does. */
  keep(): Promise<PhotoFile>;
};

/**
 * Tells of each picture that is pasted, or dropped on a note, until the returned function is called, and
 * of other files that are dropped there.
 */
export type OnBroughtPhoto = (
  listener: (photo: BroughtPhoto) => void,
  onOtherFiles: () => void,
) => () => void;
