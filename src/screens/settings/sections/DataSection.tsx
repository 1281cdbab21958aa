import { device } from '@/platform/device';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';
import { confirmReset } from '../reset/confirmReset';
import { LinkRow } from '../SettingRow';

export function DataSection() {
  return (
    <Section title="Your data" footer="Reset starts Vellumary over. A backup is saved first.">
      <LinkRow
        to="/settings/data"
        icon="backups"
        label="Backups & Export"
        detail="Backups, restore and Markdown"
      />
      <Row
        leading={<SettingsIcon kind="reset" />}
        leadingWidth={30}
        label="Reset Vellumary"
        destructive
        accessibilityHint={`Deletes every note, page and setting ${device.place}, after saving a backup`}
        onPress={() => void confirmReset()}
      />
    </Section>
  );
}
