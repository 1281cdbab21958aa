import { settleFirstWords } from '@/editor/edits/firstWords';
import { recordStep } from '@/editor/edits/history';
import { onBeforeBackground } from '@/platform/appState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';

/**
 * Remembers the open note when the application goes into the background, where the system may end it. The next
 * start then leaves that note, so that a typed list becomes one and reminds. What only this session knows, such as when
 * the user wrote 'Call Jo at 8', goes into the text now.
 */
export const keepOpenNote = () =>
  onBeforeBackground(() => {
    const { editing, editedSegIds } = useUI.getState();
    if (editing) {
      recordStep(editing.blockId, () => settleFirstWords(editing.blockId), 'settled');
    }
    const leftOpen = editing ? [editing.blockId, ...editedSegIds] : [];
    useNotes.getState().updateSettings({ leftOpen });
  });
