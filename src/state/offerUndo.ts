import { type ToastSpec, UNDO_TOAST_MS, useUI } from './useUI';

/**
 * Shows a toast about what has just happened, with "Undo".
 *
 *     offerUndo('Moved to tomorrow', () => undoMoveToDay(undo));
 */
export function offerUndo(message: string, undo: () => void, look?: Partial<ToastSpec>): void {
  const { toast: before, showToast } = useUI.getState();
  // A second deletion replaces the toast of the first. After its Undo, offer the first one again.
  const isNext = look?.kind === 'delete' && before?.kind === 'delete';
  showToast({
    kind: 'info',
    message,
    actionLabel: 'Undo',
    durationMs: UNDO_TOAST_MS,
    onAction: () => {
      undo();
      if (isNext) showToast(before);
    },
    ...look,
  });
}
