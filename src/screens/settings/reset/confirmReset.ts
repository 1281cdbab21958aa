import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { askPermit } from '@/surfaces/pageLock/askPermit';
import { ask } from '@/ui/dialog/dialog';
import { resetEverywhere } from './resetEverywhere';
import { resetPhone } from './resetPhone';

const CLOUD = 'Google Drive';

let isUnderWay = false;

/**
 * Resets the application after the user has confirmed it twice. A sync and a backup come first,
 * which can take a while.
 */
export async function confirmReset(): Promise<void> {
  if (isUnderWay) return;
  isUnderWay = true;
  await askWhere().finally(() => {
    isUnderWay = false;
  });
}

async function askWhere(): Promise<void> {
  if (useNotes.getState().settings.syncProvider === null) return confirmWithoutSync();
  const here = 'This Phone Only';
  const everywhere = `This Phone and ${CLOUD}` as const;
  const where = await ask(
    'Reset Vellumary?',
    `Your notes are also synced with ${CLOUD}. Reset only this phone, or delete them from ${CLOUD} and your other devices too? A backup is saved first either way.`,
    [
      { label: 'Cancel', kind: 'cancel' },
      { label: here, kind: 'destructive' },
      { label: everywhere, kind: 'destructive' },
    ],
  );
  if (where === here) {
    const isSure = await askAgain(
      `This phone starts over and sync turns off. Your notes stay in ${CLOUD} and on your other devices, and come back here if you turn sync on again.`,
      'Reset This Phone',
    );
    if (isSure) {
      tellOfBackup();
      await resetPhone();
    }
  }
  if (where === everywhere) {
    const isSure = await askAgain(
      `Every note, page and template is deleted here, in ${CLOUD} and, the next time they sync, on your other devices. Shared notes stay with the people you shared them with.`,
      'Delete Everywhere',
    );
    if (isSure) {
      tellOfBackup();
      await resetEverywhere(CLOUD);
    }
  }
}

const tellOfBackup = () =>
  useUI.getState().showToast({
    kind: 'info',
    message: 'Saving a backup first. With many photos that takes a while.',
    durationMs: 5000,
  });

async function confirmWithoutSync(): Promise<void> {
  const answer = await ask(
    'Reset Vellumary?',
    `Every note, page and setting ${device.place} goes, and Vellumary starts fresh. A backup is saved first, so you can restore it from Backups & Export.`,
    [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'Reset', kind: 'destructive' },
    ],
  );
  if (answer === 'Cancel') return;
  const isSure = await askAgain(
    'This starts Vellumary over. Shared notes stay with the people you shared them with.',
    'Reset Vellumary',
  );
  if (isSure) await resetPhone();
}

async function askAgain(message: string, go: string): Promise<boolean> {
  const answer = await ask('Are you sure?', message, [
    { label: 'Keep My Notes', kind: 'cancel' },
    { label: go, kind: 'destructive' },
  ]);
  if (answer !== go) return false;
  // A reset removes the locks, too. Restoring a backup from before them would then bring locked
  // notes back unlocked.
  return (await askPermit('all notes', 'Reset includes your locked pages')) !== null;
}
