import { create } from 'zustand';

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

/** The button that the Escape or back key stands for: a question without one has to be answered. */
export function leavingButton({ buttons }: Pick<Dialog, 'buttons'>): DialogButton | undefined {
  const [first, second] = buttons;
  return buttons.find(({ kind }) => kind === 'cancel') ?? (second ? undefined : first);
}
