import type { Millis } from '@/model/records';

type Loss = {
  /** How many notes and pages couldn't be read. Lost settings count as one more. */
  readonly dropped: number;
  readonly lostSettings?: boolean;
};

/** What a launch had to do to open the notes. The user is told once. */
export type LaunchRecovery =
  /** Notes and pages that couldn't be read were set aside. */
  | ({ readonly kind: 'partial' } & Loss)
  /** The notes come from a copy. */
  | ({
      readonly kind: 'lastGood';
      readonly savedAt: Millis;
      /** Whether an unreadable database was set aside. False if the file was gone. */
      readonly isKept: boolean;
    } & Loss)
  /** Notes and pages set aside earlier are back. */
  | { readonly kind: 'returned'; readonly count: number }
  | { readonly kind: 'unreadable' };

/** The wording of the notice. `formatDate` gives the date as the user reads it. */
export function recoveryMessage(
  recovery: LaunchRecovery,
  formatDate: (time: Millis) => string,
): { title: string; message: string } {
  switch (recovery.kind) {
    case 'partial':
      return {
        title: `${whatIsLost(recovery)} couldn’t be read`,
        message:
          'Everything else is here. The unreadable part has been kept on this device, not deleted (Settings › Backups & Export can share it).',
      };
    case 'lastGood':
      return {
        title: 'Your notes were restored',
        message: [
          `Vellumary couldn’t read its latest save, so it restored your notes as they were on ${formatDate(recovery.savedAt)}.`,
          recovery.dropped > 0 && `${whatIsLost(recovery)} in there couldn’t be read.`,
          recovery.isKept &&
            'The unreadable copy has been kept on this device (Settings › Backups & Export can share it).',
        ]
          .filter(Boolean)
          .join(' '),
      };
    case 'returned':
      return recovery.count === 1
        ? {
            title: 'A note is back',
            message:
              'An earlier version of Vellumary couldn’t read it, so it kept it aside. This version can, so it’s back where it was.',
          }
        : {
            title: `${recovery.count} notes are back`,
            message:
              'An earlier version of Vellumary couldn’t read them, so it kept them aside. This version can, so they’re back where they were.',
          };
    case 'unreadable':
      return {
        title: 'Vellumary couldn’t read your notes',
        message:
          'Your saved notes have been kept on this device, not deleted. Settings › Backups & Export can restore a backup, or share them so they can be recovered.',
      };
  }
}

/** whatIsLost({ dropped: 3, lostSettings: true }) // '2 notes and some settings' */
function whatIsLost({ dropped, lostSettings = false }: Loss): string {
  const notes = dropped - Number(lostSettings);
  if (notes === 0) return 'Some settings';
  const words = notes === 1 ? 'One note' : `${notes} notes`;
  return lostSettings ? `${words} and some settings` : words;
}
