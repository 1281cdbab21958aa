import { expect, it, vi } from 'vitest';
import type { AppState } from '@/platform/appState/types';
import { useNotes } from '@/state/useNotes';
import { coverOutside } from './coverOutside';

const phone = vi.hoisted(() => ({
  state: 'active' as AppState,
  tell: () => {},
  forbidden: [] as boolean[],
}));
vi.mock('@/platform/appState', () => ({
  currentAppState: () => phone.state,
  onAppState: (listener: () => void) => {
    phone.tell = listener;
    return () => {};
  },
}));
vi.mock('@/platform/screenPicture', () => ({
  forbidPictures: (_key: string, forbidden: boolean) => phone.forbidden.push(forbidden),
}));

const goTo = (state: AppState) => {
  phone.state = state;
  phone.tell();
};

it('forbids screenshots while texts are hidden, and whenever the user leaves a locked application', () => {
  coverOutside();
  const { updateSettings } = useNotes.getState();
  goTo('background');
  goTo('active');
  expect(phone.forbidden).toEqual([]);

  updateSettings({ lockRuvo: true });
  updateSettings({ haptics: false });
  expect(phone.forbidden).toEqual([true]);

  updateSettings({ lockHideOutside: false });
  goTo('background');
  goTo('active');
  expect(phone.forbidden).toEqual([true, false, true, false]);
});
