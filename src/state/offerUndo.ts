import { type ToastSpec, UNDO_TOAST_MS, useUI } from './useUI';

/**
 * Says what has just happened, with a way back.
 *
 *     offerUndo('Moved to tomorrow', () => undoMoveToDay(undo));
 */
export function offerUndo(message: string, undo: () => void, look?: Partial<ToastSpec>): void {
  useUI.getState().showToast({
    kind: 'info',
    message,
    actionLabel: 'Undo',
    durationMs: UNDO_TOAST_MS,
    onAction: undo,
    ...look,
  });
}
