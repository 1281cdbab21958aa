import { redoStep, undoStep } from '@/editor/edits/history';
import { undoKey } from '@/editor/field/undoKey';
import { useUI } from '@/state/useUI';
import { actOnToast } from '../toast/actOnToast';

/** Elements that handle the undo key themselves. */
const TAKES_IT = 'input, textarea, dialog, [role="menu"]';

/**
 * Handles the undo key when no text field has the focus. The browser would otherwise change the text field that was
 * used last, without the note learning of it.
 */
export function undoByKey(): () => void {
  const pressed = (event: KeyboardEvent) => {
    const { target, defaultPrevented } = event;
    const asked = undoKey(event);
    const isTaken = defaultPrevented || (target instanceof Element && target.closest(TAKES_IT));
    if (!asked || isTaken) return;
    event.preventDefault();
    if (asked === 'redo') redoStep();
    else if (!undoStep()) undoByToast();
  };
  document.addEventListener('keydown', pressed);
  return () => document.removeEventListener('keydown', pressed);
}

function undoByToast(): void {
  const { toast } = useUI.getState();
  if (toast?.actionLabel === 'Undo') actOnToast(toast);
}
