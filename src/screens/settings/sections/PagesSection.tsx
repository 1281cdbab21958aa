import { useNotes } from '@/state/useNotes';
import { Section } from '@/ui/sheet/Section';
import { ChoiceRow } from '../ChoiceRow';
import { SwitchRow } from '../SettingRow';

const SORTS = [
  { id: 'auto', label: 'Automatic' },
  { id: 'date', label: 'By Date' },
  { id: 'edited', label: 'Last Edited' },
  { id: 'az', label: 'A to Z' },
] as const;

export function PagesSection() {
  const pagesSort = useNotes(({ settings }) => settings.pagesSort);
  const { updateSettings } = useNotes.getState();
  return (
    <Section title="Pages">
      <ChoiceRow
        icon="sort"
        label="Sort Pages"
        value={pagesSort ?? 'auto'}
        choices={SORTS}
        onChange={(id) => updateSettings({ pagesSort: id === 'auto' ? null : id })}
      />
      <SwitchRow
        setting="pagesShowFiled"
        icon="folders"
        label="Folder Pages in All Pages"
        detail="Pages in folders show in the main list too"
      />
    </Section>
  );
}
