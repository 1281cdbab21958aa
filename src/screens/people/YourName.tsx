import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { Section } from '@/ui/sheet/Section';
import { TextRow } from '@/ui/sheet/TextRow';
import { NAME_FIELD, saveShareName } from './shareName';

/**
 * How long to wait after a press that leaves the field: saving the name removes this section, and
 * would move the pressed button away.
 */
const PRESS_MS: Millis = 300;

type YourNameProps = { name: string; onChange: (name: string) => void };

/** Asks for the name that other people see, before the user shares for the first time. */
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
