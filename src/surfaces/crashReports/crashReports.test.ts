import { beforeEach, expect, it, vi } from 'vitest';
import { DEFAULT_SETTINGS, type Settings } from '@/model/settings';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useDialogs } from '@/ui/dialog/dialog';
import {
  askAboutCrashReportsOnce,
  crashReportsAvailable,
  startCrashReports,
  testNativeCrash,
} from './crashReports';

const { build, calls } = vi.hoisted(() => ({
  build: { sentryDsn: null as string | null },
  calls: [] as string[],
}));
vi.mock('@/platform/build', () => ({ BUILD: build }));
vi.mock('@/platform/crashReporter', () => ({
  crashReporter: {
    start: async (address: string) => void calls.push(`start ${address}`),
    stop: async () => void calls.push('stop'),
    crash: () => calls.push('crash'),
  },
}));

const open = (settings: Partial<Settings>) =>
  useNotes.setState({ hydrated: true, settings: { ...DEFAULT_SETTINGS, ...settings } });

beforeEach(() => {
  calls.length = 0;
  useNotes.setState({ ...START_STATE });
});

it('does nothing at all in a build without an address', async () => {
  build.sentryDsn = null;
  startCrashReports();
  open({ crashReports: true, onboarded: true });
  await askAboutCrashReportsOnce();
  expect([crashReportsAvailable(), testNativeCrash(), calls]).toEqual([false, false, []]);
});

it('sends reports only once the user agrees, and none after they refuse', async () => {
  build.sentryDsn = 'https://reports.example';
  startCrashReports();
  useNotes.getState().updateSettings({ crashReports: true }); // The saved settings aren't loaded yet.
  open({ onboarded: false });
  await askAboutCrashReportsOnce();
  expect([testNativeCrash(), calls]).toEqual([false, []]);

  open({ onboarded: true });
  const asked = askAboutCrashReportsOnce();
  useDialogs.getState()[0]?.answer('Send');
  await asked;
  await vi.waitFor(() => expect(calls).toEqual(['start https://reports.example']));
  expect(testNativeCrash()).toBe(true);
  await askAboutCrashReportsOnce();
  expect(useDialogs.getState()).toEqual([]);

  useNotes.getState().updateSettings({ crashReports: false });
  useNotes.getState().updateSettings({ crashReports: true });
  useNotes.getState().updateSettings({ crashReports: false });
  await vi.waitFor(() =>
    expect(calls.slice(2)).toEqual(['stop', 'start https://reports.example', 'stop']),
  );
  expect(testNativeCrash()).toBe(false);
});
