// Types as Android's soft keyboards do. Each function sends the events of a key to the focused field, in React Native's
// order.
import { type EditText, phone } from './editText';

function inField(press: (field: EditText) => void) {
  if (!phone.focused) throw new Error('Nothing has the keyboard.');
  press(phone.focused);
}

const tellKey = (field: EditText, key: string) => field.tell('onKeyPress', { key });

export const keys = {
  /** Types a letter of an unfinished word, which the keyboard underlines. */
  letter: (letter: string) =>
    inField((field) => {
      field.edit(letter);
      tellKey(field, letter);
    }),

  backspace: ({ underlined = false } = {}) =>
    inField((field) => {
      const deletes = field.caret.end > 0;
      if (!deletes || !underlined) tellKey(field, 'Backspace');
      if (deletes) field.edit('', 1);
      if (deletes && underlined) tellKey(field, 'Backspace');
    }),

  /** Backspace on a real keyboard, which sends the key before the change. */
  hardwareBackspace: () =>
    inField((field) => {
      const deletes = field.caret.end > 0;
      field.tell('onKeyDown', { key: 'Backspace' });
      if (deletes) field.edit('', 1);
    }),

  /** In an empty field, some soft keyboards send the key itself as well. */
  sentBackspace: () =>
    inField((field) => {
      tellKey(field, 'Backspace');
      field.tell('onKeyDown', { key: 'Backspace' });
    }),

  /** Inserts a suggested or spoken word. Keyboards first send a Backspace to clear the unfinished one. */
  word: (word: string) =>
    inField((field) => {
      tellKey(field, 'Backspace');
      field.edit(word);
    }),

  /** Begins to type in a field. Keyboards clear it first, which sends a Backspace although no key was pressed. */
  begin: () => inField((field) => tellKey(field, 'Backspace')),

  enter: () =>
    inField((field) => {
      if (field.props.submitBehavior === 'submit') return field.tell('onSubmitEditing');
      tellKey(field, 'Enter');
      field.edit('\n');
    }),
};
