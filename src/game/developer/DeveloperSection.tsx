import { useRouter } from 'expo-router';
import { device } from '@/platform/device';
import { FOR_TESTERS } from '@/platform/testers';
import { useNotes } from '@/state/useNotes';
import { crashReportsAvailable, testNativeCrash } from '@/surfaces/crashReports/crashReports';
import { ask, tell } from '@/ui/dialog/dialog';
import { Chevron } from '@/ui/sheet/Chevron';
import { Row, type RowProps } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';
import type { SettingsIconKind } from '@/ui/sheet/settingsGlyphs';
import { GAME } from '../gameFile';

/** Settings for testers: shortcuts to what is otherwise rare or takes long. */
export function DeveloperSection() {
  const router = useRouter();
  if (!FOR_TESTERS) return null;
  return (
    <Section title="Developer" footer={FOOTER}>
      <ToolRow
        icon="crazy"
        label="Find a Gem"
        detail="Wins the next gem theme, with its ceremony"
        onPress={() => GAME.whenLoaded(({ findGem }) => findGem())}
      />
      <ToolRow
        icon="crazy"
        label="Crazy Moments"
        detail="Party colours, chaos, the squiggle’s run, midnight"
        onPress={() => GAME.whenLoaded(({ crazyMoments }) => void crazyMoments())}
      />
      <ToolRow
        icon="crazy"
        label="Sir Vuvazeruvud"
        detail="Grow crops, a starter kit, any random event"
        onPress={() => GAME.whenLoaded(({ squigTools }) => void squigTools())}
      />
      <ToolRow
        icon="crazy"
        label="All Crazy Widgets"
        detail="Every Today widget on one screen"
        right={<Chevron />}
        onPress={() => router.push('/settings/crazy-widgets')}
      />
      <ToolRow
        icon="sample"
        label="Fill with Sample Data"
        detail="10 notes today, days this month, pages in folders"
        onPress={() => GAME.whenLoaded(({ fillSample }) => fillSample())}
      />
      <ToolRow
        icon="reset"
        label="Delete All Notes"
        detail="Notes and pages go; settings stay. No backup"
        destructive
        onPress={() => void deleteAllNotes()}
      />
      {crashReportsAvailable() && (
        <ToolRow
          icon="reset"
          label="Test Crash Report"
          detail="Closes Vellumary with a real crash (Crash Reports must be on)"
          destructive
          onPress={() => void crash()}
        />
      )}
    </Section>
  );
}

const FOOTER =
  'Only in builds made on the Mac. Undo counts stay on this device and are never sent.';

function ToolRow({ icon, ...row }: RowProps & { icon: SettingsIconKind }) {
  return <Row leading={<SettingsIcon kind={icon} />} leadingWidth={30} {...row} />;
}

async function deleteAllNotes(): Promise<void> {
  const answer = await ask(
    'Delete all notes?',
    `Every note and page ${device.place} goes. Settings stay. There’s no backup and no Undo.`,
    [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'Delete All', kind: 'destructive' },
    ],
  );
  if (answer === 'Delete All') useNotes.getState().clearNotes();
}

async function crash(): Promise<void> {
  const answer = await ask(
    'Crash Vellumary now?',
    'Vellumary closes at once. With Crash Reports on, the report goes to Sentry when you open it again.',
    [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'Crash', kind: 'destructive' },
    ],
  );
  if (answer === 'Crash' && !testNativeCrash()) {
    await tell('Crash Reports are off', 'Turn them on in Settings › Privacy first.');
  }
}
