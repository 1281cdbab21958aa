import { memo, useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { GlidingRows } from '@/editor/drag/GlidingRows';
import { LOOSE_END_DAYS, type LooseEnd, looseEnds } from '@/model/notes/looseEnds';
import type { DayKey, NoteData } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { leaving } from '@/ui/motion/leaving';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { carryToToday } from './carryToToday';
import { StillOpenRow } from './StillOpenRow';

/** Never more than these are shown or carried at once. */
const MAX = 60;
/** Shown until the user asks for all. */
const FIRST = 3;

/** What was left unticked in the past week, and hasn't been let go. */
export function useLeftOpen(data: NoteData, today: DayKey): readonly LooseEnd[] {
  const handled = useNotes((notes) => notes.settings.looseEndsHandled);
  return looseEnds(data, today, handled, LOOSE_END_DAYS, MAX + 1);
}

/** What was left open: to tick off, to take along, or to let go. */
export const StillOpen = memo(function StillOpen({ found }: { found: readonly LooseEnd[] }) {
  const styles = themed(useTheme());
  const reduced = useReducedMotion();
  const [all, showAll] = useState(false);
  const entries = found.slice(0, MAX);
  const count = found.length > MAX ? `${MAX}+` : `${found.length}`;
  return (
    <View role="region" aria-label="Still open" style={styles.card}>
      <View style={styles.header}>
        <Text role="heading" aria-level={2} style={styles.title}>
          STILL OPEN · {count}
        </Text>
        {found.length > 1 && (
          <Pressable
            role="button"
            aria-label={`Add all ${count} to Today`}
            hitSlop={10}
            onPress={() => carryToToday(entries)}
          >
            <Text style={styles.action}>Add all to Today</Text>
          </Pressable>
        )}
      </View>
      <View>
        <GlidingRows glide={!reduced} leave={leaving(reduced)} />
        {entries.slice(0, all ? MAX : FIRST).map((entry) => (
          <StillOpenRow key={entry.key} entry={entry} />
        ))}
      </View>
      {found.length > FIRST && (
        <Pressable
          role="button"
          aria-expanded={all}
          hitSlop={6}
          style={styles.more}
          onPress={() => showAll(!all)}
        >
          <Text style={styles.action}>{all ? 'Show fewer' : `Show all ${count}`}</Text>
        </Pressable>
      )}
    </View>
  );
});

const themed = makeStyles(({ brand, colors }) => ({
  card: {
    marginTop: 22,
    paddingTop: 14,
    paddingBottom: 8,
    paddingHorizontal: 14,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
  },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    marginBottom: 4,
  },
  title: {
    ...brand.secondaryStrong,
    fontSize: 12,
    lineHeight: 18,
    letterSpacing: 0.8,
    color: colors.secondary,
  },
  action: { ...brand.address, color: colors.accentText },
  more: { alignSelf: 'flex-start', paddingVertical: 8, borderRadius: 8 },
}));
