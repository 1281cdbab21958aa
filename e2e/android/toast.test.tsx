import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { AccessibilityInfo } from 'react-native';
import type { Settings } from '@/model/settings';
import { Toast } from '@/shell/toast/Toast';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { ThemeProvider } from '@/theme/ThemeProvider';
import { goTo, holdAppState } from './comeAndGo';

holdAppState();

const Screen = () => (
  <ThemeProvider>
    <Toast />
  </ThemeProvider>
);

async function showIn(settings: Partial<Settings>, onAction = () => {}) {
  useNotes.getState().updateSettings({ lowSensory: false, ...settings });
  useUI.setState({ toast: null, queued: [] });
  const { showToast } = useUI.getState();
  showToast({ kind: 'delete', message: 'Gone', actionLabel: 'Undo', onAction, durationMs: 8000 });
  await renderRouter({ index: Screen });
}

const CONSOLE = '$ vellumary --notify';
const ROYAL = 'ROYAL NEWS';

it.each<[Partial<Settings>, string[]]>([
  [{ theme: 'terminal' }, [CONSOLE]],
  [{ theme: 'terminal', lowSensory: true }, []],
  [{ theme: 'sapphire' }, []],
  [{ theme: 'sapphire', gemsWon: ['sapphire'] }, [ROYAL]],
  [{ theme: 'ocean' }, []],
])('has the caption of the user’s theme: %j', async (settings, captions) => {
  await showIn(settings);
  expect(screen.getByText('Gone')).toBeTruthy();
  expect([CONSOLE, ROYAL].filter((caption) => screen.queryByText(caption))).toEqual(captions);
});

it('runs its action once, and closes', async () => {
  const undo = jest.fn();
  await showIn({ theme: 'ruvo' }, undo);
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Undo' })));
  expect(undo).toHaveBeenCalledTimes(1);
  expect(useUI.getState().toast).toBeNull();
});

it('a swipe closes it without running its action, and a small movement doesn’t', async () => {
  const undo = jest.fn();
  await showIn({ theme: 'ruvo' }, undo);
  const words = screen.getByText('Gone');
  const touch = (name: string, pageX: number) =>
    act(async () => {
      fireEvent(words, name, { nativeEvent: { changedTouches: [{ pageX, pageY: 700 }] } });
    });
  await touch('touchStart', 100);
  await touch('touchMove', 110);
  expect(useUI.getState().toast).not.toBeNull();
  await touch('touchMove', 150);
  expect(useUI.getState().toast).toBeNull();
  expect(undo).not.toHaveBeenCalled();
});

it('leaves users of a screen reader more time for Undo', async () => {
  jest.mocked(AccessibilityInfo.isScreenReaderEnabled).mockResolvedValueOnce(true);
  await showIn({ theme: 'ruvo' });
  const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
  await pass(29_000);
  expect(screen.getByRole('button', { name: 'Undo' })).toBeTruthy();
  await pass(1000);
  expect(useUI.getState().toast).toBeNull();
});

it('stays until a user who has left returns, unless it has an action', async () => {
  await showIn({ theme: 'ruvo' });
  const message = (durationMs: number, actionLabel?: string) =>
    act(async () => {
      useUI.getState().clearToasts();
      useUI.getState().showToast({ kind: 'info', message: 'Not sent', actionLabel, durationMs });
    });
  const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
  const speak = jest.mocked(AccessibilityInfo.announceForAccessibility);
  await goTo('background');
  speak.mockClear();
  await message(50, 'Undo');
  await pass(100);
  expect(useUI.getState().toast).toBeNull();
  await message(50);
  await pass(60_000);
  expect(screen.getByText('Not sent')).toBeTruthy();
  expect(speak).not.toHaveBeenCalled();
  await goTo('active');
  expect(speak.mock.calls).toEqual([['Not sent']]);
  await pass(2000);
  expect(useUI.getState().toast).toBeNull();
});
