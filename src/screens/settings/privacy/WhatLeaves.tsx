import { device } from '@/platform/device';
import { position } from '@/platform/position';
import { readsAnySite } from '@/platform/webPage';
import { useNotes } from '@/state/useNotes';
import { providerById } from '@/storage/clouds';
import { crashReportsAvailable } from '@/surfaces/crashReports/crashReports';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SwitchRow } from '../SettingRow';

/** Everything that sends something off the phone, and what it sends. */
export function WhatLeaves({ photos }: { photos: number }) {
  const sync = useNotes(({ settings }) => settings.syncProvider);
  const isSynced = sync !== null;
  const hasBackup = useNotes(({ settings }) => settings.lastBackupAt !== null);
  const inBackups = hasBackup
    ? 'and in the backups in your Google account'
    : 'and nowhere else until you back up to your Google account';
  const elsewhere = isSynced ? inBackups : 'even in shared pages';
  return (
    <Section
      title="What can leave it"
      footer="Only when you use these, and only what they need. Turning one off stops it."
    >
      <SwitchRow
        setting="linkPreviews"
        label="Link Cards"
        detail={
          readsAnySite
            ? 'A link on its own line fetches its title and picture from that website'
            : 'A browser can’t read a link’s title and picture. A picture that a phone has found is fetched from the web'
        }
      />
      {position.findsPlaces && (
        <Row label="Places" detail="A place you add is looked up with Google Maps" />
      )}
      <Row
        label="Import from a link"
        detail={`The page is fetched from that website, then read ${device.place}`}
      />
      <Row
        label="Scanning paper"
        detail={`Photos and the text read from them stay ${device.place}`}
      />
      <Row
        label="Sync"
        value={isSynced ? (providerById(sync)?.label ?? 'On') : 'Off'}
        detail="Your notes, pages, templates, repeating notes and progress, in your own account (not ours)"
      />
      <Row
        label="Add to Calendar"
        detail="A page’s title and timeline text go to the calendar you pick. If it’s a cloud calendar, that service keeps it"
      />
      <Row
        label="Backups"
        detail={
          isSynced
            ? 'Kept in your own Google account while Sync is on, with your photos'
            : `Kept ${device.place}, unless you export one`
        }
      />
      <Row label="Send a copy" detail="A copy goes wherever you send it" />
      <Row label="Photos" value={String(photos)} detail={`Kept ${device.place}, ${elsewhere}`} />
      {crashReportsAvailable() && (
        <SwitchRow
          setting="crashReports"
          label="Crash Reports"
          detail="Only if you say yes. If Vellumary crashes, what went wrong in the app is sent to Sentry, our crash service, in the US. Never your notes, names or links"
        />
      )}
    </Section>
  );
}
