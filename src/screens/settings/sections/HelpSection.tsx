import { Section } from '@/ui/sheet/Section';
import { PATCH_NOTES } from '../patchNotes/notes';
import { LinkRow } from '../SettingRow';

export function HelpSection() {
  return (
    <Section>
      <LinkRow
        to="/settings/help"
        icon="help"
        label="Help"
        detail="Answers, feedback and the introduction"
      />
      <LinkRow
        to="/settings/patch-notes"
        icon="notes"
        label="Patch Notes"
        detail={`What’s new in ${PATCH_NOTES[0].build}`}
      />
    </Section>
  );
}
