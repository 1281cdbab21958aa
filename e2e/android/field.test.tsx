import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Field } from '@/editor/field/Field';
import { ThemeProvider } from '@/theme/ThemeProvider';

const stored: string[] = [];
const leave = jest.fn();

function Row() {
  const [value, setValue] = useState('');
  const store = (text: string) => {
    stored.push(text);
    setValue(text);
  };
  const rest = { rich: true, returnSubmits: true, accessibilityLabel: 'Row' };
  return (
    <Field {...rest} focusKey="row" value={value} onChangeText={store} onBackspaceEmpty={leave} />
  );
}

const row = () => screen.getByLabelText('Row').props;
const backspace = () => row().onKeyPress({ nativeEvent: { key: 'Backspace' } });
const caretAt = (at: number) =>
  row().onSelectionChange({ nativeEvent: { selection: { start: at, end: at } } });

beforeEach(async () => {
  jest.useFakeTimers();
  await render(<Row />, { wrapper: ThemeProvider });
});
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));

it('takes a letter back that was typed and deleted before anything was drawn', async () => {
  await act(async () => row().onChangeText('Milk'));
  await act(async () => {
    const { onChangeText } = row();
    onChangeText('Milks');
    onChangeText('Milk');
  });
  expect(stored.at(-1)).toBe('Milk');
});

it('deletes the last letter, and only with the next key the row', async () => {
  await act(async () => row().onChangeText('M'));
  await act(async () => caretAt(1));
  await pass(500);
  // A keyboard that underlines the word being typed deletes first, and tells its key then.
  await act(async () => row().onChangeText(''));
  await act(async () => caretAt(0));
  await act(async () => backspace());
  await pass(100);
  expect(leave).not.toHaveBeenCalled();

  await act(async () => backspace());
  await pass(100);
  expect(leave).toHaveBeenCalledTimes(1);
});
