import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Field } from '@/editor/field/Field';
import { ThemeProvider } from '@/theme/ThemeProvider';

const stored: Record<string, string> = {};
const leave = jest.fn();

function Row({ name }: { name: string }) {
  const [value, setValue] = useState('');
  stored[name] = value;
  const rest = { rich: true, returnSubmits: true, accessibilityLabel: name };
  return (
    <Field
      {...rest}
      focusKey={name}
      value={value}
      onChangeText={setValue}
      onBackspaceEmpty={leave}
    />
  );
}

beforeEach(async () => {
  jest.useFakeTimers();
  await render(
    <ThemeProvider>
      <Row name="first" />
      <Row name="second" />
    </ThemeProvider>,
  );
});
afterEach(() => jest.useRealTimers());

/** What a phone tells of a row, in its order. Nothing is drawn before all of it has arrived. */
const tell = (name: string, ...events: readonly (readonly [string, unknown?])[]) =>
  act(async () => {
    const { props } = screen.getByLabelText(name);
    for (const [event, told] of events) props[event](told);
  });
const typed = (text: string) => ['onChangeText', text] as const;
const caret = (at: number) =>
  ['onSelectionChange', { nativeEvent: { selection: { start: at, end: at } } }] as const;
const BACKSPACE = ['onKeyPress', { nativeEvent: { key: 'Backspace' } }] as const;
const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));

it('takes back a letter that was typed and deleted before anything was drawn', async () => {
  await tell('first', typed('Milk'));
  await tell('first', typed('Milks'), typed('Milk'));
  expect(stored.first).toBe('Milk');
});

it('deletes the last letter, and only with the next key the row', async () => {
  await tell('first', typed('M'), caret(1));
  await pass(500);
  // A keyboard that underlines the word being typed deletes first, and tells its key then.
  await tell('first', typed(''), caret(0), BACKSPACE);
  await pass(100);
  expect(leave).not.toHaveBeenCalled();
  await tell('first', BACKSPACE);
  await pass(100);
  expect(leave).toHaveBeenCalledTimes(1);
});

it('moves on what was typed before Return had brought the keyboard to the next row', async () => {
  await tell('first', typed('Milk'), caret(4));
  await tell('first', ['onSubmitEditing']);
  await tell('first', typed('Milke'), caret(5));
  expect(stored).toEqual({ first: 'Milke', second: '' });
  await tell('second', ['onFocus', {}]);
  // The input was typed in before it was given the letter.
  await tell('second', typed('g'));
  await pass(50);
  expect(stored).toEqual({ first: 'Milk', second: 'eg' });
  await tell('second', typed('egg'));
  await pass(1000);
  await tell('second', typed(''));
  expect(stored).toEqual({ first: 'Milk', second: '' });
});
