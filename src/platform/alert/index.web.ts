import type { AlertButton, ShowAlert } from './types';

// Where a page has no colours of ours yet, the browser's own serve.
const STYLE = `
.alert { box-sizing: border-box; width: min(340px, calc(100vw - 48px)); margin: auto; padding: 24px;
  border: 0; border-radius: 24px; font-family: system-ui, sans-serif; line-height: 1.45;
  background: var(--cell, Canvas); color: var(--text, CanvasText); box-shadow: 0 12px 48px #0005; }
.alert::backdrop { background: #0007; }
.alert h2 { margin: 0; font-size: 19px; font-weight: 600; line-height: 1.3; }
.alert p { margin: 10px 0 0; font-size: 15px; white-space: pre-line; color: var(--secondary, GrayText); }
.alert div { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 4px; margin: 18px -12px -12px; }
.alert button { min-height: 44px; padding: 0 14px; border: 0; border-radius: 22px; font: inherit;
  font-size: 15px; font-weight: 600; cursor: pointer; background: none; color: var(--accent-text, LinkText); }
.alert button:hover { background: var(--subtle, #8882); }
.alert button.destructive { color: var(--destructive, #dc2626); }
`;

let lastId = 0;

export const showAlert: ShowAlert = (title, message, buttons = [{ label: 'OK' }]) => {
  dressAlerts();
  const id = `alert-${++lastId}`;
  const dialog = document.createElement('dialog');
  dialog.className = 'alert';
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-labelledby', `${id}-title`);
  dialog.append(make('h2', title, `${id}-title`));
  if (message) {
    dialog.setAttribute('aria-describedby', `${id}-message`);
    dialog.append(make('p', message, `${id}-message`));
  }

  const answer = (button: AlertButton | undefined) => {
    dialog.close();
    dialog.remove();
    button?.onPress?.();
  };
  const row = document.createElement('div');
  for (const button of buttons) {
    const element = make('button', button.label);
    element.className = button.kind ?? '';
    element.onclick = () => answer(button);
    row.append(element);
  }
  dialog.append(row);

  // The Escape key leaves the question, where that is an answer.
  dialog.oncancel = (event) => {
    event.preventDefault();
    const leave = buttons.find(({ kind }) => kind === 'cancel');
    if (leave || buttons.length === 1) answer(leave);
  };
  document.body.append(dialog);
  dialog.showModal();
};

function make<Tag extends 'h2' | 'p' | 'button'>(tag: Tag, text: string, id = '') {
  const element = document.createElement(tag);
  element.textContent = text;
  if (id) element.id = id;
  return element;
}

function dressAlerts(): void {
  if (document.getElementById('alert-style')) return;
  const style = document.createElement('style');
  style.id = 'alert-style';
  style.textContent = STYLE;
  document.head.append(style);
}
