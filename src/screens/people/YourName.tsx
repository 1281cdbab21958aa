import { useNotes } from '@/state/useNotes';
import { Section } from '@/ui/sheet/Section';
import { TextRow } from '@/ui/sheet/TextRow';
import { NAME_FIELD, saveShareName } from './shareName';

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
        onBlur={() => name.trim() && saveShareName(name)}
      />
    </Section>
  );
}
