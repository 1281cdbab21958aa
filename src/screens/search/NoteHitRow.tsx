import { Text } from 'react-native';
import { Sticker } from '@/brand/Sticker';
import type { DayKey } from '@/model/records';
import type { NoteHit } from '@/model/search/searchNotes';
import { visibleText } from '@/model/text/inlineMarks';
import { formatDayMonth, formatDayMonthYear } from '@/model/time/formatDay';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Highlighted } from './Highlighted';
import { HitRow } from './HitRow';

type NoteHitRowProps = {
  hit: NoteHit;
  index: number;
  today: DayKey;
  onOpen: (hit: NoteHit) => void;
};

export function NoteHitRow({ hit, index, today, onOpen }: NoteHitRowProps) {
  const styles = themed(useTheme());
  const { block, excerpt, matches } = hit;
  const { dayKey, saved } = block;
  const title = visibleText(hit.title);
  return (
    <HitRow index={index} onPress={() => onOpen(hit)}>
      {title.trim() !== '' && <Text style={[styles.title, saved && styles.beside]}>{title}</Text>}
      {excerpt !== '' && <Highlighted text={excerpt} ranges={matches} />}
      <Text style={styles.date}>
        {dayKey === today ? `Today · ${formatDayMonth(dayKey)}` : formatDayMonthYear(dayKey)}
      </Text>
      {saved && <Sticker small label="SAVED" style={styles.sticker} />}
    </HitRow>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  title: { ...brand.searchTitle, color: colors.text },
  beside: { paddingRight: 64 },
  date: { ...brand.metadata, color: colors.secondary },
  sticker: { position: 'absolute', top: 8, right: 10 },
}));
