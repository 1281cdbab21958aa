import { PinnedNotes } from './PinnedNotes';

/** What stands between Today's heading and its notes, from the top down. */
export const AboveNotes = () => <PinnedNotes />;
