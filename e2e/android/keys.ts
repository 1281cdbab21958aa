// What the keys of Android's soft keyboards set off in the field that has the focus, in the order in which
// React Native tells of it.
import { type EditText, phone } from './editText';

function inField(press: (field: EditText) => void) {
  if (!phone.focused) throw new Error('Nothing has the keyboard.');
  press(phone.focused);
}

const tellKey = (field: EditText, key: string) => field.tell('onKeyPress', { key });

export const keys = {
  /** A letter of a word that the keyboard underlines until it is done. */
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

  /** Of a real keyboard: the key is told first, and then what it deleted. */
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

  /** A word that was chosen or spoken. What may stand for it is cleared first. */
  word: (word: string) =>
    inField((field) => {
      tellKey(field, 'Backspace');
      field.edit(word);
    }),

  /** No key at all: keyboards clear a field that they begin with. */
  begin: () => inField((field) => tellKey(field, 'Backspace')),

  enter: () =>
    inField((field) => {
      if (field.props.submitBehavior === 'submit') return field.tell('onSubmitEditing');
      tellKey(field, 'Enter');
      field.edit('\n');
    }),
};
