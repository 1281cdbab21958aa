import { outsideUnlocked } from '@/model/game/playTime';
import { useNotes } from '@/state/useNotes';
import { ToggleRow } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';

/** The setting that keeps the idle game without Crazy Style. Shown once the user has played it for long enough. */
export function GameSection() {
  const { squigOutside, crazyStyle, wiggleton } = useNotes(({ settings }) => settings);
  const updateSettings = useNotes((notes) => notes.updateSettings);
  if (!outsideUnlocked(wiggleton)) return null;
  return (
    <Section title="Sir Vuvazeruvud" footer={crazyStyle ? CRAZY_FOOTER : CALM_FOOTER}>
      <ToggleRow
        label="Sir Vuvazeruvud on Today"
        detail="Keep playing without Crazy Style"
        leading={<SettingsIcon kind="crazy" bump={squigOutside} />}
        leadingWidth={30}
        on={squigOutside}
        onChange={(on) => updateSettings({ squigOutside: on })}
      />
    </Section>
  );
}

const CRAZY_FOOTER =
  'He’s on Today already while Crazy Style is on. This keeps him there when it’s off.';
const CALM_FOOTER = 'His game stays at the end of Today, without the rest of Crazy Style.';
