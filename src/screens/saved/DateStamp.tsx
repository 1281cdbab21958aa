import { StyleSheet, Text, View } from 'react-native';
import type { DayKey } from '@/model/records';
import { formatDayMonthYear, formatStamp } from '@/model/time/formatDay';
import type { Colour } from '@/theme/colour';
import { inGrey } from '@/theme/palette';
import { useTheme } from '@/theme/useTheme';
import { useTodayKey } from '@/ui/time/useTodayKey';

type DateStampProps = {
  dayKey: DayKey;
  /** The note's day was deleted, or the note is no longer on its page. */
  deleted?: boolean;
  /** The title of the note's page, if it is on one or was on it last. */
  page?: string;
  /** The note's place in the list: it chooses the ink, and how far the stamp leans. */
  index: number;
};

type Ink = { readonly tint: Colour; readonly text: Colour };
type Stamp = { readonly light: Ink; readonly dark: Ink; readonly tilt: string };

const STAMPS: readonly [Stamp, Stamp, Stamp] = [
  {
    light: { tint: '#E0EAFF', text: '#1D4FC4' },
    dark: { tint: 'rgba(96, 148, 255, 0.2)', text: '#A9C4FF' },
    tilt: '-3deg',
  },
  {
    light: { tint: '#FDE5E5', text: '#B42323' },
    dark: { tint: 'rgba(248, 113, 113, 0.2)', text: '#FCB5B5' },
    tilt: '2deg',
  },
  {
    light: { tint: '#E8ECF1', text: '#475264' },
    dark: { tint: 'rgba(160, 174, 192, 0.2)', text: '#C6CFDB' },
    tilt: '-1.5deg',
  },
];

/** Says where a saved note is from, as if stamped on by hand. */
export function DateStamp({ dayKey, deleted = false, page, index }: DateStampProps) {
  const { brand, dark, lowSensory } = useTheme();
  const today = useTodayKey();
  const { tilt, ...inks } = STAMPS[(index % 3) as 0 | 1 | 2];
  const colours = dark ? inks.dark : inks.light;
  const ink = lowSensory ? inGrey(colours) : colours;
  const text = page
    ? `${deleted ? 'FROM' : 'PAGE ·'} ${page.toLocaleUpperCase()}`
    : `${formatStamp(today, dayKey)}${deleted ? ' · DAY DELETED' : ''}`;
  const spoken = page
    ? `From the page ${page}`
    : `${formatDayMonthYear(dayKey)}${deleted ? ', day deleted' : ''}`;
  return (
    <View
      accessible
      role="img"
      aria-label={spoken}
      style={[styles.stamp, { backgroundColor: ink.tint, transform: [{ rotate: tilt }] }]}
    >
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={1.4}
        style={[brand.metadata, styles.text, { color: ink.text }]}
      >
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  stamp: {
    alignSelf: 'flex-start',
    // A wider stamp, which is tilted, would reach into the note below it.
    maxWidth: '75%',
    marginBottom: 10,
    paddingVertical: 4,
    paddingHorizontal: 9,
    borderRadius: 6,
  },
  text: { letterSpacing: 0.6 },
});
