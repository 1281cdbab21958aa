import { Text, View } from 'react-native';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useWriting } from '@/state/useWriting';
import { makeStyles } from '@/theme/makeStyles';
import { useAccent, useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';
import { useSettled } from '../days/useSettled';
import { SoftCard } from './SoftCard';
import { startTomorrow } from './startTomorrow';
import { useWindDown } from './useWindDown';

/** Asks in the evening whether there is anything for tomorrow, but not while the user writes. */
export function WindDownCard({ today }: { today: DayKey }) {
  const theme = useTheme();
  const styles = themed(theme);
  const accent = useAccent();
  const writing = useWriting();
  const windsDown = useSettled(useWindDown());
  // Not held back by `useSettled`: the list that an answer opens stands above the card, so nothing
  // jumps.
  const answered = useNotes(({ settings }) => settings.windDownDismissed === today);
  if (!windsDown || answered) return null;
  return (
    <SoftCard shown={!writing}>
      <View style={styles.card}>
        <View style={styles.question}>
          <Icon fallback="moon-outline" size={20} color={theme.colors.accentSoftText} />
          <Text role="heading" style={styles.title}>
            Winding down. Anything for tomorrow?
          </Text>
        </View>
        <View style={styles.answers}>
          <Touchable
            role="button"
            onPress={() => startTomorrow(today)}
            style={[styles.start, { backgroundColor: accent }]}
          >
            <Text style={styles.startText}>Start tomorrow’s list</Text>
          </Touchable>
          <Touchable
            role="button"
            hitSlop={8}
            onPress={() => useNotes.getState().updateSettings({ windDownDismissed: today })}
            style={styles.no}
          >
            <Text style={styles.noText}>Not tonight</Text>
          </Touchable>
        </View>
      </View>
    </SoftCard>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  card: { flex: 1, gap: 12 },
  question: { flexDirection: 'row', gap: 10 },
  title: { ...brand.secondaryStrong, flex: 1, color: colors.accentSoftText },
  answers: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 14 },
  start: { paddingVertical: 11, paddingHorizontal: 14, borderRadius: 20 },
  // Both answers fit beside each other on a phone.
  startText: { ...brand.secondaryStrong, fontSize: 13, lineHeight: 18, color: colors.onAccent },
  no: { paddingVertical: 11 },
  noText: { ...brand.address, color: colors.accentSoftText },
}));
