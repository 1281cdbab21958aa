import { type ToastSpec, UNDO_TOAST_MS, useUI } from './useUI';

/**
 * Says what has just happened, with a way back.
 *
 *     offerUndo('Moved to tomorrow', () => undoMoveToDay(undo));
 */
export function offerUndo(message: string, undo: () => void, look?: Partial<ToastSpec>): void {
  const { toast: before, showToast } = useUI.getState();
  // One deletion cuts the Undo of another short. Whoever takes it back may want the other one, too.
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
