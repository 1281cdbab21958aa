import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { ask, tell } from '@/ui/dialog/dialog';
import { Glass } from '@/ui/Glass';
import { MaterialMenu } from '@/ui/menu/MaterialMenu';
import { Bouncy } from '@/ui/motion/Bouncy';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { BackButton, CloseButton, DoneButton, DoneTextButton } from '@/ui/sheet/headerButtons';
import { OutlinedField } from '@/ui/sheet/OutlinedField';
import { Row, ToggleRow } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';
import { SheetButton } from '@/ui/sheet/SheetButton';
import { SheetSwitch } from '@/ui/sheet/SheetSwitch';
import { MonthPicker } from '@/ui/time/MonthPicker';
import { TimeChip } from '@/ui/time/TimeChip';
import { SheetLinks } from './SheetLinks';

const nothing = () => {};

/** Every control in each of its states. */
export function ControlsSheet() {
  return (
    <GroupedScreen title="Controls">
      <SheetLinks current="controls" />
      <Rows />
      <Choices />
      <Questions />
      <Fields />
      <Dates />
      <Buttons />
    </GroupedScreen>
  );
}

function Rows() {
  const [times, setTimes] = useState(true);
  return (
    <Section title="Rows" footer="A footer says what the rows above it do.">
      <Row label="Only words" />
      <Row label="To press" onPress={nothing} />
      <Row label="With a value" value="Geist Mono" onPress={nothing} />
      <Row label="With a detail" detail="A second line" value="On" onPress={nothing} />
      <Row
        label="With a tile"
        tile={{ fallback: 'notifications', color: '#BE123C' }}
        onPress={nothing}
      />
      <ToggleRow
        label="Show Times"
        detail="Beside every note"
        leading={<SettingsIcon kind="times" bump={times} />}
        leadingWidth={30}
        on={times}
        onChange={setTimes}
      />
      <ToggleRow label="A switch that is off" on={false} onChange={nothing} />
      <ToggleRow
        label="A row that stands out"
        detail="In colours of its own"
        tone={{ bg: '#B91C1C', text: '#FFFFFF', detail: '#FFE4E6', track: '#7F1D1D' }}
        on
        onChange={nothing}
      />
      <Row
        label="With a time"
        right={<TimeChip label="Check-in time" value="18:00" fallback="18:00" onChange={nothing} />}
      />
      <Row label="Delete Everything" destructive onPress={nothing} />
    </Section>
  );
}

function Choices() {
  const [chosen, setChosen] = useState('System');
  const [open, setOpen] = useState(false);
  return (
    <>
      <Section title="Choices">
        {['System', 'Light', 'Dark'].map((name) => (
          <Row key={name} label={name} checked={chosen === name} onPress={() => setChosen(name)} />
        ))}
      </Section>
      <Section>
        <MaterialMenu
          open={open}
          onClose={() => setOpen(false)}
          items={[
            { key: 'page', label: 'New page', icon: 'file-document-outline', onPress: nothing },
            { key: 'folder', label: 'New folder', icon: 'folder-plus-outline', onPress: nothing },
            { key: 'sort', label: 'Sorted by date', selected: true, onPress: nothing },
          ]}
        >
          <Row label="A menu" value="Drops from its row" onPress={() => setOpen(true)} />
        </MaterialMenu>
      </Section>
    </>
  );
}

function Questions() {
  return (
    <Section title="Dialogs">
      <Row label="Tell" onPress={() => void tell('All saved', 'Your notes are on this phone.')} />
      <Row
        label="Ask"
        onPress={() =>
          void ask('Delete this page?', 'Its notes go with it.', [
            { label: 'Cancel', kind: 'cancel' },
            { label: 'Delete', kind: 'destructive' },
          ])
        }
      />
    </Section>
  );
}

function Fields() {
  const [town, setTown] = useState('Lisbon');
  const [repeats, setRepeats] = useState(true);
  return (
    <View style={styles.group}>
      <View style={styles.row}>
        <OutlinedField flex label="From" value={town} onChangeText={setTown} />
        <OutlinedField flex label="To" value="" placeholder="Anywhere" onPress={nothing} />
      </View>
      <SheetSwitch label="Repeat" detail="Every week" on={repeats} onChange={setRepeats} />
      <SheetSwitch label="Remind me" on={false} onChange={nothing} last />
    </View>
  );
}

function Dates() {
  const [day, setDay] = useState<string>();
  return (
    <>
      <MonthPicker start={day} onPick={setDay} />
      <MonthPicker
        start="2027-01-05"
        end="2027-01-09"
        onPick={nothing}
        hint="Tap the last day of the trip."
      />
    </>
  );
}

function Buttons() {
  const { colors } = useTheme();
  return (
    <View style={styles.group}>
      <View style={styles.row}>
        <SheetButton label="Cancel" onPress={nothing} />
        <SheetButton filled label="Save" onPress={nothing} />
        <SheetButton filled disabled label="Save" onPress={nothing} />
      </View>
      <View style={styles.row}>
        <BackButton />
        <CloseButton label="Cancel" />
        <DoneButton />
        <DoneTextButton />
      </View>
      <Bouncy
        role="button"
        onPress={nothing}
        style={[styles.card, { backgroundColor: colors.accentSoft }]}
      >
        <Text style={{ color: colors.accentSoftText }}>Gives way under the finger</Text>
      </Bouncy>
      <Glass style={styles.card}>
        <Text style={{ color: colors.text }}>Floats over the content</Text>
      </Glass>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { marginTop: 24, gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  card: { padding: 16, borderRadius: 16 },
});
