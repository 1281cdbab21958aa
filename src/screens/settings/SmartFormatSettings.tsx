import { readsAnySite } from '@/platform/webPage';
import type { SMART_GROUPS } from '@/smart/smartFormat';
import { useNotes } from '@/state/useNotes';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { ToggleRow } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SwitchRow } from './SettingRow';

type Group = { readonly label: string; readonly detail: string };

/** What typed text may turn into. */
const GROUPS: Readonly<Record<keyof typeof SMART_GROUPS, Group>> = {
  lists: { label: 'Lists & Checklists', detail: '“Milk, eggs, bread” becomes a checklist' },
  timelines: { label: 'Timelines', detail: 'Lines that start with a time become a plan' },
  totals: { label: 'Sums & Tallies', detail: 'Amounts add up; counts become a tally' },
  logs: { label: 'Logs', detail: 'Time-stamped lines become a log' },
  pageBlocks: { label: 'Tables, Quotes & Callouts', detail: 'On pages only' },
};

/** What Smart Format does to a note when its user leaves it. */
export function SmartFormatSettings() {
  const isOn = useNotes(({ settings }) => settings.smartFormat);
  return (
    <GroupedScreen title="Smart Format">
      <Section footer="When you finish a note, Smart Format tidies it: lists, plans, totals, bold names and times. It never changes your words, and Undo is always there.">
        <SwitchRow setting="smartFormat" label="Smart Format" />
      </Section>
      {isOn && <Choices />}
    </GroupedScreen>
  );
}

function Choices() {
  return (
    <>
      <Section title="Turns into">
        {Object.entries(GROUPS).map(([id, group]) => (
          <GroupRow key={id} id={id} {...group} />
        ))}
      </Section>
      <Section
        title="Tidies"
        footer={
          readsAnySite
            ? 'Link cards fetch a link’s title and picture from the web, so they’re off until you turn them on.'
            : 'A browser can’t find a link’s title and picture, so link cards show them only if a phone has found them.'
        }
      >
        <SwitchRow
          setting="smartBold"
          label="Bold Names & Times"
          detail="People, places, times, dates and amounts"
        />
        <SwitchRow
          setting="smartTitles"
          label="Name My Notes"
          detail="A short title for notes still called “My Note”"
        />
        <SwitchRow
          setting="linkPreviews"
          label="Link Cards"
          detail="A link on its own line becomes a card"
        />
      </Section>
      <Section footer="After Smart Format changes a note, a card underneath shows exactly what you typed. It shows for your first few notes and the first time each kind of block is made; turn this on to see it every time.">
        <SwitchRow setting="typedCardAlways" label="Always Show What You Typed" />
      </Section>
    </>
  );
}

function GroupRow({ id, ...words }: Group & { id: string }) {
  const isOff = useNotes(({ settings }) => settings.smartOff.includes(id));
  return <ToggleRow {...words} on={!isOff} onChange={(on) => setGroup(id, on)} />;
}

function setGroup(id: string, on: boolean): void {
  const { settings, updateSettings } = useNotes.getState();
  const others = settings.smartOff.filter((off) => off !== id);
  updateSettings({ smartOff: on ? others : [...others, id] });
}
