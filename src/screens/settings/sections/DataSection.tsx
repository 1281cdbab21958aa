import { Section } from '@/ui/sheet/Section';
import { LinkRow } from '../SettingRow';

export function DataSection() {
  return (
    <Section title="Your data">
      <LinkRow
        to="/settings/data"
        icon="backups"
        label="Backups & Export"
        detail="Backups, restore and Markdown"
      />
    </Section>
  );
}
