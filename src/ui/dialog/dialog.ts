import { create } from 'zustand';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';

export type DialogButton<Label extends string = string> = {
  readonly label: Label;
  /** `cancel` is also the answer when the user presses Escape or back. */
  readonly kind?: 'cancel' | 'destructive';
};

export type Dialog = {
  readonly id: number;
  readonly title: string;
  readonly message: string;
  readonly buttons: readonly DialogButton[];
  readonly answer: (label: string) => void;
  /** Shows progress (`during`), not a question. */
  readonly busy?: boolean;
};

/** The open dialogs. Only the first one is on screen. */
export const useDialogs = create<readonly Dialog[]>(() => []);

let lastId = 0;

/**
 * Asks the user something in a dialog. Resolves to the label of the pressed button.
 *
 *     const answer = await ask('Delete this page?', 'Its notes go with it.', [
 *       { label: 'Cancel', kind: 'cancel' },
 *       { label: 'Delete', kind: 'destructive' },
 *     ]);
 *     if (answer === 'Delete') deletePage(id);
 */
export function ask<const Label extends string>(
  title: string,
  message: string,
  buttons: readonly DialogButton<Label>[],
): Promise<Label> {
  return new Promise((resolve) => {
    const id = ++lastId;
    const answer = (label: string) => {
      useDialogs.setState((open) => open.filter((dialog) => dialog.id !== id), true);
      resolve(label as Label);
    };
    useDialogs.setState((open) => [...open, { id, title, message, buttons, answer }], true);
  });
}

/** Tells the user something that they have to acknowledge. */
export async function tell(title: string, message: string): Promise<void> {
  await ask(title, message, [{ label: 'OK' }]);
}

type Doing = {
  /** Aborted when the user cancels. */
  readonly signal: AbortSignal;
  /** Shows the progress. The dialog only opens after the first call. */
  readonly say: (message: string) => void;
};

/** Work that is done sooner than this shows no dialog. */
const PATIENCE_MS: Millis = 400;

/** Shows the progress of some work, with a button to cancel it. Resolves to null if the user does. */
export async function during<T>(
  title: string,
  work: (doing: Doing) => Promise<T>,
): Promise<T | null> {
  const id = ++lastId;
  const stopper = new AbortController();
  let cancel: (() => void) | undefined;
  let message = '';

  const leave = () =>
    useDialogs.setState((open) => open.filter((dialog) => dialog.id !== id), true);
  const answer = () => {
    leave();
    stopper.abort();
  };
  const show = () => {
    const buttons = [{ label: 'Cancel', kind: 'cancel' }] as const;
    const dialog = { id, title, message, buttons, answer, busy: true };
    useDialogs.setState((open) => [...open, dialog], true);
  };
  const say = (words: string) => {
    message = words;
    cancel ??= after(PATIENCE_MS, show);
    const changed = (dialog: Dialog) => (dialog.id === id ? { ...dialog, message } : dialog);
    useDialogs.setState((open) => open.map(changed), true);
  };
  try {
    return await work({ signal: stopper.signal, say });
  } catch (error) {
    if (stopper.signal.aborted) return null;
    throw error;
  } finally {
    cancel?.();
    leave();
  }
}

/** The button that the Escape and back keys press. Without one, the user must choose a button. */
export function leavingButton({ buttons }: Pick<Dialog, 'buttons'>): DialogButton | undefined {
  const [first, second] = buttons;
  return buttons.find(({ kind }) => kind === 'cancel') ?? (second ? undefined : first);
}
