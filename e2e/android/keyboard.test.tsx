import { act } from '@testing-library/react-native';
import { trackKeyboard } from '@/editor/edits/trackKeyboard';
import type { KeyboardChange } from '@/platform/keyboard/types';
import { useUI } from '@/state/useUI';

let mockFieldHasFocus = false;
let mockTell: (change: KeyboardChange) => void = () => {};
jest.mock('@/platform/keyboard', () => ({
  hasTextFocus: () => mockFieldHasFocus,
  onKeyboard: (listener: typeof mockTell) => {
    mockTell = listener;
    return () => {};
  },
}));

let stop = () => {};
const note = { blockId: 'a', dayKey: '2027-01-30' };

beforeEach(async () => {
  jest.useFakeTimers();
  mockFieldHasFocus = false;
  useUI.setState(useUI.getInitialState(), true);
  stop = trackKeyboard();
  useUI.getState().startEditing(note);
  mockTell({ height: 310 });
});
afterEach(() => {
  stop();
  jest.useRealTimers();
});

it.each<[string, () => void, boolean]>([
  ['ends when the keyboard stays away', () => {}, false],
  [
    'goes on when the keyboard comes back at once',
    () => setTimeout(() => mockTell({ height: 310 }), 200),
    true,
  ],
  ['goes on when another field has the focus', () => (mockFieldHasFocus = true), true],
  [
    'goes on while the block picker stands in its place',
    () => useUI.getState().setPicker({ height: 310, returnKey: 'row' }),
    true,
  ],
  ['goes on while a sketch is drawn', () => useUI.getState().setFocused('sketch:b'), true],
])('editing %s', async (_, happen, goesOn) => {
  happen();
  mockTell({ height: 0 });
  await act(async () => jest.advanceTimersByTime(600));
  expect(useUI.getState().editing !== null).toBe(goesOn);
  expect(useUI.getState().lastKeyboardHeight).toBe(310);
});

it('editing ends when the last field loses the focus, with a hardware keyboard', async () => {
  mockTell({ height: 0 });
  mockFieldHasFocus = true;
  useUI.getState().setFocused('seg:a');
  await act(async () => jest.advanceTimersByTime(600));
  expect(useUI.getState().editing).toEqual(note);
  mockFieldHasFocus = false;
  useUI.getState().setFocused(null);
  await act(async () => jest.advanceTimersByTime(600));
  expect(useUI.getState().editing).toBeNull();
});
