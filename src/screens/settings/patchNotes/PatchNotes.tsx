import { Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Section } from '@/ui/sheet/Section';
import { PATCH_NOTES, type PatchNote, RUVO_PATCH_NOTES } from './notes';

/** What came with each release. */
export function PatchNotes() {
  const styles = themed(useTheme());
  const font = useUIFont();
  return (
    <GroupedScreen title="Patch Notes" scroll={{ tabIndex: 0 }}>
      {PATCH_NOTES.map((entry) => (
        <Entry key={entry.build} {...entry} />
      ))}
      <Text role="heading" style={[font('600', 15, 20), styles.before]}>
        Before Vellumary: Ruvo, the pre-production app
      </Text>
      {RUVO_PATCH_NOTES.map((entry) => (
        <Entry key={entry.build} {...entry} />
      ))}
    </GroupedScreen>
  );
}

function Entry({ build, date, notes }: PatchNote) {
  const styles = themed(useTheme());
  const font = useUIFont();
  return (
    <Section title={`${build} · ${date}`}>
      <View
        accessible
        role="img"
        aria-label={`${build}, ${date}. ${notes.join('. ')}`}
        style={styles.card}
      >
        {notes.map((note) => (
          <View key={note} style={styles.note}>
            <Text style={[font('700', 16, 20), styles.bullet]}>•</Text>
            <Text style={[font('400', 15, 20), styles.text]}>{note}</Text>
          </View>
        ))}
      </View>
    </Section>
  );
}

const themed = makeStyles(({ colors }) => ({
  before: { marginTop: 36, paddingHorizontal: 20, color: colors.secondary },
  card: { gap: 8, paddingVertical: 14, paddingHorizontal: 20 },
  note: { flexDirection: 'row', gap: 10 },
  bullet: { color: colors.accentText },
  text: { flex: 1, color: colors.text },
}));
