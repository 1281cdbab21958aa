import { useRouter } from 'expo-router';
import { useMemo } from 'react';
import { Text, View } from 'react-native';
import { type CountdownRow, countdownsFor } from '@/model/pages/countdowns';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';
import { useSettled } from '../days/useSettled';

/** The days left until pages that have a countdown. */
export function Countdowns({ today }: { today: DayKey }) {
  const styles = themed(useTheme());
  const pages = useNotes(({ data }) => data.pages);
  const rows = useSettled(useMemo(() => countdownsFor({ pages }, today), [pages, today]));
  if (rows.length === 0) return null;
  return (
    <View style={styles.card}>
      {rows.map((row) => (
        <Countdown key={row.pageId} {...row} />
      ))}
    </View>
  );
}

function Countdown({ pageId, title, emoji, left }: CountdownRow) {
  const theme = useTheme();
  const styles = themed(theme);
  const router = useRouter();
  return (
    <Touchable
      role="button"
      aria-label={`${title}, ${left}`}
      onPress={() => router.push({ pathname: '/page/[id]', params: { id: pageId } })}
      style={styles.row}
    >
      <View style={styles.mark}>
        {emoji ? (
          <Text style={styles.emoji}>{emoji}</Text>
        ) : (
          <Icon fallback="calendar-outline" size={16} color={theme.colors.secondary} />
        )}
      </View>
      <View style={styles.words}>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        <Text style={styles.left}>{left}</Text>
      </View>
    </Touchable>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  card: {
    marginBottom: 22,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: 14,
  },
  mark: { minWidth: 20, alignItems: 'center' },
  emoji: { fontSize: 16 },
  // In large type the days stand below the name.
  words: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, paddingVertical: 6 },
  title: { ...brand.secondary, flexGrow: 1, color: colors.text },
  left: { ...brand.secondaryStrong, color: colors.accentText },
}));
