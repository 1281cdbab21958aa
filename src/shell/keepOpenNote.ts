import { onBeforeBackground } from '@/platform/appState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';

/**
 * Remembers the open note when the application goes into the background, where the system may end it. The next
 * start then leaves that note, so that a typed list becomes one and reminds.
 */
export const keepOpenNote = () =>
  onBeforeBackground(() => {
    const { editing, editedSegIds, writtenAt } = useUI.getState();
    const leftOpen = editing ? [editing.blockId, ...editedSegIds] : [];
    const leftWrittenAt = Object.fromEntries(writtenAt);
    useNotes.getState().updateSettings({ leftOpen, leftWrittenAt });
  });
