import type { PhotoFile } from '@/model/records';

export type BroughtPhoto = {
  /** The note on which it was dropped. Undefined for a pasted one, which goes where the caret is. */
  readonly noteId?: string;
  /** Stores it, as `keepPhoto` does. */
  keep(): Promise<PhotoFile>;
};

/**
 * Calls the listener for each picture that the user pastes or drops on a note, until the returned function is
 * called. `onOtherFiles` is called if other files are dropped there.
 */
export type OnBroughtPhoto = (
  listener: (photo: BroughtPhoto) => void,
  onOtherFiles: () => void,
) => () => void;
