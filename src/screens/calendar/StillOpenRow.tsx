import { router } from 'expo-router';
import { memo, useState } from 'react';
import { Pressable, Text, useWindowDimensions } from 'react-native';
import Animated from 'react-native-reanimated';
import { glidingRow } from '@/editor/drag/GlidingRows';
import { writeTick } from '@/editor/edits/writeNote';
import { TickBox } from '@/editor/segments/list/TickBox';
import type { LooseEnd } from '@/model/notes/looseEnds';
import type { Millis } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { todayKey } from '@/model/time/dayKey';
import { formatDaySeen } from '@/model/time/formatDay';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { IconButton } from '@/ui/IconButton';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { carryToToday } from './carryToToday';

/** How long the tick shows before the row leaves. */
const TICK_SHOWS_MS: Millis = 450;

/** An item of a day past. */
export const StillOpenRow = memo(function StillOpenRow({ entry }: { entry: LooseEnd }) {
  const { blockId, itemId, dayKey } = entry;
  const theme = useTheme();
  const styles = themed(theme);
  const reduced = useReducedMotion();
  const { fontScale } = useWindowDimensions();
  const isLarge = fontScale > 1.3;
  const [ticking, setTicking] = useState(false);

  const text = visibleText(entry.text);
  const title = visibleText(entry.title);
  const day = formatDaySeen(todayKey(), dayKey);

  const tick = () => {
    if (ticking) return;
    setTicking(true);
    // No clean-up on unmount: the item is ticked even when the user has left the screen.
    setTimeout(() => {
      writeTick({ blockId, itemId, done: true });
      setTicking(false);
    }, TICK_SHOWS_MS);
  };
  const open = () =>
    router.push({ pathname: '/day/[date]', params: { date: dayKey, block: blockId } });
  const letGo = () => useNotes.getState().letGoOfLooseEnd(entry);

  return (
    <Animated.View style={styles.row} {...glidingRow(reduced)}>
      <TickBox
        item={{ id: itemId, text, done: ticking }}
        label={`Tick off ${text}`}
        fontScale={fontScale}
        onToggle={tick}
      />
      <Pressable
        role="button"
        aria-label={[text, day, title].filter(Boolean).join(', ')}
        accessibilityHint="Opens that day"
        onPress={open}
        style={({ pressed }) => [
          styles.texts,
          { flexBasis: LEAST_WIDTH * fontScale },
          pressed && { opacity: 0.55 },
        ]}
      >
        <Text numberOfLines={isLarge ? 4 : 2} style={styles.text}>
          {text}
        </Text>
        <Text numberOfLines={isLarge ? 3 : 1} style={styles.from}>
          {[day, title].filter(Boolean).join(' · ')}
        </Text>
      </Pressable>
      <Pressable
        role="button"
        aria-label={`Add ${text} to Today`}
        hitSlop={8}
        onPress={() => carryToToday([entry])}
        style={({ pressed }) => [styles.chip, pressed && { opacity: 0.6 }]}
      >
        <Icon fallback="add" size={14} color={theme.colors.accentSoftText} />
        <Text style={styles.chipText}>Today</Text>
      </Pressable>
      <IconButton
        label={`Let go of ${text}`}
        icon="close"
        size={14}
        color={theme.colors.secondary}
        reach={4}
        radius={18}
        style={CROSS}
        onPress={letGo}
      />
    </Animated.View>
  );
});

/** Where the words have less, the buttons stand below them. */
const LEAST_WIDTH = 85;

const CROSS = { margin: -8, padding: 10, borderRadius: 17 } as const;

const themed = makeStyles(({ brand, colors }) => ({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 8,
  },
  texts: { flexGrow: 1, flexShrink: 1, marginLeft: -10, borderRadius: 8 },
  text: { ...brand.secondary, color: colors.text },
  from: { ...brand.metadata, marginTop: 2, color: colors.secondary },
  chip: {
    marginLeft: 'auto',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingVertical: 6,
    paddingLeft: 7,
    paddingRight: 10,
    borderRadius: 15,
    backgroundColor: colors.accentSoft,
  },
  chipText: { ...brand.address, color: colors.accentSoftText },
}));
