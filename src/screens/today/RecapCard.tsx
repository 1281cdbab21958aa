import { Text, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { WithSquiggle } from '@/brand/WithSquiggle';
import { recapLine, weeklyRecap } from '@/model/notes/weeklyRecap';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { IconButton } from '@/ui/IconButton';
import { useSettled } from '../days/useSettled';
import { SoftCard } from './SoftCard';

/** On Sundays, a short look back at the week. */
export function RecapCard({ today }: { today: DayKey }) {
  const theme = useTheme();
  const styles = themed(theme);
  // Not deferred: it must change together with `useSettled`, or the card would be gone for a
  // moment.
  const writing = useUI((ui) => ui.editing !== null);
  const closedWeek = useNotes(({ settings }) => settings.recapClosed);
  const recap = useSettled(
    useNotes(
      useShallow(({ data, settings }) =>
        // While the user writes, `useSettled` keeps the card as it is, so no keystroke needs to
        // count the week again.
        writing || !settings.weeklyRecap ? null : weeklyRecap(data, today, closedWeek),
      ),
    ),
  );
  if (!recap) return null;
  const { week } = recap;
  const line = recapLine(recap);
  return (
    <SoftCard shown={week !== closedWeek}>
      <View accessible role="note" aria-label={`Your week. ${line}`} style={styles.words}>
        <WithSquiggle text="Your week" style={styles.title} />
        <Text style={styles.line}>{line}</Text>
      </View>
      <IconButton
        label="Close the weekly recap"
        icon="close"
        size={13}
        color={theme.colors.accentSoftText}
        reach={0}
        radius={22}
        style={CROSS}
        onPress={() => useNotes.getState().updateSettings({ recapClosed: week })}
      />
    </SoftCard>
  );
}

/** Takes up no more space than its icon, and can be hit well around it. */
const CROSS = { alignSelf: 'center', margin: -15, padding: 16, borderRadius: 23 } as const;

const themed = makeStyles(({ brand, colors }) => ({
  words: { flex: 1, gap: 2 },
  title: { ...brand.secondaryStrong, color: colors.accentSoftText },
  line: { ...brand.address, color: colors.accentSoftText },
}));
