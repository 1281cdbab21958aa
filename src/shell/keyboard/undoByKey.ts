import { redoStep, undoStep } from '@/editor/edits/history';
import { undoKey } from '@/editor/field/undoKey';
import { useUI } from '@/state/useUI';
import { actOnToast } from '../toast/actOnToast';

/** These take back what was typed in them by themselves. */
const TAKES_IT = 'input, textarea, dialog, [role="menu"]';

/**
 * Lets the undo key work where no text field has the focus. Left to the browser, it would change the
 * field that was typed in last, behind the note's back.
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
