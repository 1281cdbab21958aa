import { BUILD } from '@/platform/build';
import { crashReporter } from '@/platform/crashReporter';
import { useNotes } from '@/state/useNotes';
import { askAfterWriting } from '@/ui/dialog/afterWriting';
import { scrubBreadcrumb, scrubReport } from './scrub';

let isRunning = false;
/** Resolves after the last start or stop of the reporter. Each waits for the one before it. */
let lastChange: Promise<void> = Promise.resolve();

/** Whether this build has an address to send reports to. */
export const crashReportsAvailable = (): boolean => BUILD.sentryDsn !== null;

/** Sends crash reports whenever the setting allows them, for as long as the application runs. */
export function startCrashReports(): void {
  if (!crashReportsAvailable()) return;
  follow();
  useNotes.subscribe(follow);
}

function follow(): void {
  const { hydrated, settings } = useNotes.getState();
  if (!hydrated || settings.crashReports === isRunning) return;
  isRunning = settings.crashReports;
  const address = BUILD.sentryDsn ?? '';
  const change = isRunning
    ? () => crashReporter.start(address, { scrubReport, scrubBreadcrumb })
    : crashReporter.stop;
  // Reports that can't be sent are no reason to disturb anyone.
  lastChange = lastChange.then(change).catch(() => {});
}

/** Asks those who were never asked, at every start until they answer. */
export async function askAboutCrashReportsOnce(): Promise<void> {
  const { crashAsked, onboarded } = useNotes.getState().settings;
  if (!crashReportsAvailable() || crashAsked || !onboarded) return;
  const answer = await askAfterWriting(
    'Send crash reports?',
    'If Vellumary crashes, what went wrong in the app is sent to us so we can fix it. Never your notes. You can change this in Settings › Privacy.',
    [{ label: 'Don’t Send', kind: 'cancel' }, { label: 'Send' }],
  );
  const crashReports = answer === 'Send';
  useNotes.getState().updateSettings({ crashReports, crashAsked: true });
}

/** Crashes, so that its report can be looked for. False when there would be none. */
export function testNativeCrash(): boolean {
  if (isRunning) crashReporter.crash();
  return isRunning;
}
