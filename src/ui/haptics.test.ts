import { beforeEach, expect, it, vi } from 'vitest';
import type { Settings } from '@/model/settings';
import { useNotes } from '@/state/useNotes';
import {
  exactImpactAsync,
  gemSignature,
  impactAsync,
  notificationAsync,
  selectionAsync,
} from './haptics';

const felt: string[] = [];
vi.mock('@/platform/haptics', () => ({
  impact: (strength: string) => felt.push(strength),
  notify: (notice: string) => felt.push(`${notice}!`),
  selection: () => felt.push('tick'),
}));

beforeEach(() => {
  felt.length = 0;
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

const calls = {
  light: () => impactAsync('light'),
  heavy: () => impactAsync('heavy'),
  exact: () => exactImpactAsync('light'),
  success: () => notificationAsync(),
  warning: () => notificationAsync('warning'),
  choice: () => selectionAsync(),
  gem: () =>
    gemSignature([
      [70, 'light'],
      [0, 'rigid'],
    ]),
};

const crazy = { crazyStyle: true };

it.each<[string, Partial<Settings>, Record<keyof typeof calls, string>]>([
  [
    'nothing when haptics are off',
    { haptics: false, lowSensory: true, ...crazy },
    { light: '', heavy: '', exact: '', success: '', warning: '', choice: '', gem: '' },
  ],
  [
    'one tick in low-sensory mode',
    { lowSensory: true, ...crazy },
    {
      light: 'tick',
      heavy: 'tick',
      exact: 'tick',
      success: 'tick',
      warning: 'tick',
      choice: 'tick',
      gem: 'tick',
    },
  ],
  [
    'what was asked, also in Crazy Style without motion',
    { reduceMotion: true, ...crazy },
    {
      light: 'light',
      heavy: 'heavy',
      exact: 'light',
      success: 'success!',
      warning: 'warning!',
      choice: 'tick',
      gem: 'rigid light',
    },
  ],
  [
    'more in Crazy Style',
    crazy,
    {
      light: 'heavy',
      heavy: 'rigid',
      exact: 'light',
      success: 'success! heavy heavy heavy',
      warning: 'warning!',
      choice: 'medium',
      gem: 'rigid light',
    },
  ],
])('plays %s', (_, settings, expected) => {
  useNotes.setState({ settings: { ...useNotes.getInitialState().settings, ...settings } });
  for (const [name, call] of Object.entries(calls)) {
    felt.length = 0;
    call();
    vi.runAllTimers();
    expect(`${name}: ${felt.join(' ')}`).toBe(`${name}: ${expected[name as keyof typeof calls]}`);
  }
});
