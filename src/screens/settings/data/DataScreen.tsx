import { useEffect, useState } from 'react';
import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { isBackupDue, lastBackupText } from '@/storage/backup/backupTimes';
import { currentPlace } from '@/storage/backups';
import { setAsideSummary } from '@/storage/persistence';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Section } from '@/ui/sheet/Section';
import { useMinute } from '@/ui/time/useMinute';
import { SwitchRow } from '../SettingRow';
import {
  backUp,
  exportBackup,
  exportMarkdown,
  importBackup,
  restore,
  shareKept,
} from './dataTasks';
import { exportBook } from './exportBook';
import { TaskRow } from './TaskRow';

const ON_THIS_PHONE =
  'Weekly, the last 8 kept. These stay on this device: they guard against a bad save, not a lost phone. Photos stay where they are, so they aren’t copied in. Export Backup keeps a full copy, photos too, somewhere else.';

/** Backups and exports of all notes, and the way to bring them back. */
export function DataScreen() {
  const lastBackupAt = useNotes(({ settings }) => settings.lastBackupAt);
  const isAutomatic = useNotes(({ settings }) => settings.backupAuto);
  const kept = useSetAsideCount();
  const now = useMinute().getTime();
  const isMissed = isAutomatic && isBackupDue(lastBackupAt, now);
  const place = currentPlace();
  return (
    <GroupedScreen title="Backups & Export">
      <Section
        footer={
          place === device.placeName
            ? ON_THIS_PHONE
            : `Weekly, the last 8 kept, in ${place}. Restore adds what’s missing and never replaces newer notes.`
        }
      >
        <SwitchRow
          setting="backupAuto"
          label="Back Up Weekly"
          detail={lastBackupText(lastBackupAt, place, now, { isMissed })}
        />
        <TaskRow
          label="Back Up Now"
          busyLabel="Backing Up…"
          detail="A full copy of every note and page, right now"
          run={backUp}
        />
        <TaskRow
          label="Restore…"
          busyLabel="Restoring…"
          detail="Bring notes back from a backup. Newer notes are kept"
          run={restore}
        />
      </Section>
      <Section footer="A Markdown copy is for reading anywhere, and has no photos. A backup has them, too, and can be imported into Vellumary on this or another device.">
        <TaskRow
          label="Export as Markdown"
          detail="Plain text files you can open anywhere"
          run={exportMarkdown}
        />
        <TaskRow
          label="Export Backup"
          busyLabel="Exporting…"
          detail="One file to keep safe or move to a new phone"
          run={exportBackup}
        />
      </Section>
      <Section
        footer={`A month or a year of notes, day by day, ready to print or keep. Made ${device.place}.`}
      >
        <TaskRow
          label="Export as PDF Book"
          busyLabel="Making the Book…"
          detail="A month or a year, and your pages if you like"
          run={exportBook}
        />
      </Section>
      {kept > 0 && (
        <Section
          footer={`Notes Vellumary couldn’t read are kept ${device.place}, never deleted. Send them to support and we’ll try to get them back. Sharing doesn’t remove them.`}
        >
          <TaskRow
            label="Share Unreadable Notes"
            detail="One file with everything kept aside"
            run={shareKept}
          />
        </Section>
      )}
      <Section footer="Import adds notes from a Vellumary backup. It never replaces or deletes what’s already here.">
        <TaskRow
          label="Import Backup"
          busyLabel="Importing…"
          detail="Add notes from a Vellumary backup file"
          run={importBackup}
        />
      </Section>
    </GroupedScreen>
  );
}

/** The number of files and rows that were set aside as unreadable. */
function useSetAsideCount(): number {
  const [kept, setKept] = useState(0);
  useEffect(() => {
    setAsideSummary().then(
      ({ files, rows }) => setKept(files + rows),
      () => {},
    );
  }, []);
  return kept;
}
