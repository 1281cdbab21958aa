import { act } from 'expo-router/testing-library';
import { beginEdit } from '@/editor/edits/editSession';
import { focusKeys } from '@/model/notes/focusKeys';
import type { Segment } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aChecklist, aNote } from '@/testing/notes';
import { phone } from './editText';
import { keys } from './keys';
import { renderDay } from './renderDay';

const DAY = '2027-01-30';
const FRAME_MS = 16;

beforeEach(() => {
  jest.useFakeTimers();
  phone.start();
  useUI.setState(useUI.getInitialState(), true);
});
afterEach(() => jest.useRealTimers());

async function pass(ms: number) {
  for (let gone = 0; gone < ms; gone += FRAME_MS) {
    await act(async () => {
      phone.frame();
      jest.advanceTimersByTime(FRAME_MS);
    });
  }
}

/** All that one key sets off has arrived before React draws anything. */
async function press(key: () => void, pauseMs = 200) {
  await act(async () => key());
  await pass(pauseMs);
}

async function type(text: string) {
  for (const letter of text) await press(() => keys.letter(letter), 50);
  await pass(200);
}

/** Opens a note that holds this, with the caret behind the text of a field unless a place is given. */
async function write(segment: Segment, focusKey: string, caret?: number) {
  await renderDay(DAY, [aNote('note', { dayKey: DAY, title: 'Note', segments: [segment] })]);
  await act(async () => {
    const { setKeyboardHeight, requestFocus } = useUI.getState();
    beginEdit('note', DAY);
    setKeyboardHeight(300);
    requestFocus(focusKey, caret === undefined ? undefined : { start: caret, end: caret });
  });
  await pass(500);
}

/** The note's texts, and a list of them for each list. */
const written = () =>
  useNotes.getState().data.blocks.note?.segments.map((segment) => {
    if (segment.type === 'checklist') return segment.items.map(({ text }) => text);
    return segment.type === 'text' && segment.text;
  });

const writeList = (...texts: string[]) =>
  write(aChecklist('list', texts), focusKeys.item(`list${texts.length - 1}`));

describe('the keyboard stays open, and the next letter goes where the caret is,', () => {
  afterEach(() => expect(phone.keyboard).toEqual(['up']));

  it('when Return leaves a list', async () => {
    await writeList('Milk', '');
    await press(keys.enter);
    await type('Then home');
    expect(written()).toEqual([['Milk'], 'Then home']);
  });

  it('when Backspace joins a row with the one before it', async () => {
    await write(aChecklist('list', ['Butter', 'milk']), focusKeys.item('list1'), 0);
    await press(keys.backspace, 5 * FRAME_MS);
    await type(' and ');
    expect(written()).toEqual([['Butter and milk']]);
  });

  it('when a line becomes a list', async () => {
    await write({ id: 'text', type: 'text', text: '' }, focusKeys.seg('text'));
    await type('[] Milk');
    await press(keys.enter);
    await type('Bread');
    expect(written()).toEqual([['Milk', 'Bread']]);
  });

  it('when the user types it before the next row has the focus', async () => {
    await writeList('Milk');
    await press(keys.enter, 0);
    await press(() => keys.letter('e'), FRAME_MS);
    await press(() => keys.letter('g'), 0);
    await type('g');
    expect(written()).toEqual([['Milk', 'egg']]);
  });
});

it('deletes a letter that was typed and deleted before a render', async () => {
  await writeList('Milk');
  await press(() => {
    keys.letter('s');
    keys.backspace({ underlined: true });
  });
  expect(written()).toEqual([['Milk']]);
  expect(phone.focused?.text).toBe('Milk');
});

it.each([
  ['a soft keyboard', () => keys.backspace()],
  ['a soft keyboard that underlines the word', () => keys.backspace({ underlined: true })],
  ['a real keyboard', keys.hardwareBackspace],
])('deletes a letter, and then the row, with %s', async (_keyboard, backspace) => {
  await writeList('Milk', '');
  await type('B');
  await press(backspace);
  expect(written()).toEqual([['Milk', '']]);
  await press(backspace);
  await type('y');
  expect(written()).toEqual([['Milky']]);
});

it('removes one row when a soft keyboard reports one Backspace twice', async () => {
  await writeList('Milk', '', '');
  await press(keys.sentBackspace);
  expect(written()).toEqual([['Milk', '']]);
});

it('adds one row when one press of Return is reported twice', async () => {
  await writeList('Milk');
  await press(() => {
    keys.enter();
    keys.enter();
  });
  expect(written()).toEqual([['Milk', '']]);
});

it('keeps an empty row when the keyboard clears it before the first word', async () => {
  await writeList('Milk');
  await press(keys.enter, 3 * FRAME_MS);
  await press(keys.begin);
  await press(() => keys.word('牛乳'));
  expect(written()).toEqual([['Milk', '牛乳']]);
});
