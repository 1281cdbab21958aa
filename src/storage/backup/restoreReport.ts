import type { CleanSettings } from '@/model/exchange/settingsKinds';
import { howMany } from '@/model/text/howMany';
import type { MergeCounts } from './mergeBackup';

/** What a restore did, and the preferences of the backup that differ from those in use. */
export type RestoreReport = MergeCounts & {
  readonly repaired: number;
  /** Photos of the backup that couldn't be written. */
  readonly photosLost: number;
  readonly preferences: CleanSettings;
};

/** The report for the user. `itself` is the device in their words. */
export function restoreReport(report: RestoreReport, itself = 'your phone'): string {
  const { added, unchanged, conflictsKept, skipped, detached, repaired, photosLost } = report;
  const sentences = [
    (added > 0 || unchanged > 0) &&
      `${added} added${unchanged > 0 ? `, ${unchanged} already here` : ''}.`,
    conflictsKept > 0 &&
      `${howMany(conflictsKept, 'note was', 'notes were')} different here and in the backup: both are kept (the backup’s copy is added to its day or page), so you can delete the one you don’t want.`,
    skipped > 0 &&
      `${howMany(skipped, 'entry', 'entries')} in the backup’s day lists pointed at notes the file doesn’t contain, so ${skipped === 1 ? 'it was' : 'they were'} skipped.`,
    detached > 0 &&
      `${howMany(detached, 'note or page was', 'notes and pages were')} shared when the backup was made: ${detached === 1 ? 'it comes' : 'they come'} back as your own copies, not shared.`,
    repaired > 0 &&
      `${howMany(repaired, 'note or page', 'notes and pages')} had a damaged detail (a share record, a photo’s size or a repeated id) that was fixed; the text is untouched.`,
    photosLost > 0 &&
      `${howMany(photosLost, 'photo')} couldn’t be saved: ${itself} may be full. Free up some space, then bring this backup in again for ${photosLost === 1 ? 'it' : 'them'}.`,
    'Nothing already in Vellumary was changed or removed.',
  ];
  return sentences.filter(Boolean).join(' ');
}
