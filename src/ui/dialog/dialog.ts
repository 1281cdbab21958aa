import { create } from 'zustand';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';

export type DialogButton<Label extends string = string> = {
  readonly label: Label;
  /** `cancel` is also what leaving the question means. */
  readonly kind?: 'cancel' | 'destructive';
};

export type Dialog = {
  readonly id: number;
  readonly title: string;
  readonly message: string;
  readonly buttons: readonly DialogButton[];
  readonly answer: (label: string) => void;
  /** It isn't a question: something is being done, and the dialog goes when that is over. */
  readonly busy?: boolean;
};

/** The dialogs not answered yet. The first one is on screen. */
export const useDialogs = create<readonly Dialog[]>(() => []);

let lastId = 0;

/**
 * Asks the user something above everything else. The answer is the label of the pressed button.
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
  /** The user has stopped it. */
  readonly signal: AbortSignal;
  /** Tells how far it is. Nothing is on screen before. */
  readonly say: (message: string) => void;
};

/** What is done sooner than this needs no word. */
const PATIENCE_MS: Millis = 400;

/** Says what is being done for as long as it takes, and lets the user stop it. It gives null then. */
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

/** The button that the Escape or back key stands for: a question without one has to be answered. */
export function leavingButton({ buttons }: Pick<Dialog, 'buttons'>): DialogButton | undefined {
  const [first, second] = buttons;
  return buttons.find(({ kind }) => kind === 'cancel') ?? (second ? undefined : first);
}
