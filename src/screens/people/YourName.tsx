import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { Section } from '@/ui/sheet/Section';
import { TextRow } from '@/ui/sheet/TextRow';
import { NAME_FIELD, saveShareName } from './shareName';

/** A press that leaves the field has ended by then. Before, what it is meant for mustn't move away. */
const PRESS_MS: Millis = 300;

type YourNameProps = { name: string; onChange: (name: string) => void };

/** Asks whoever shares for the first time what the others shall call them. */
export function YourName({ name, onChange }: YourNameProps) {
  const isNamed = useNotes(({ settings }) => settings.shareName.trim() !== '');
  if (isNamed) return null;
  return (
    <Section title="Your name" footer="What people see when you share with them.">
      <TextRow
        {...NAME_FIELD}
        value={name}
        onChangeText={onChange}
        onBlur={() => name.trim() && after(PRESS_MS, () => saveShareName(name))}
      />
    </Section>
  );
}
