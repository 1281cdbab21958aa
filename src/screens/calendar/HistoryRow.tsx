import { Text, View } from 'react-native';
import { Sticker } from '@/brand/Sticker';
import { Swipeable } from '@/editor/card/swipe/Swipeable';
import type { Block, DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { linkTo } from '@/ui/links/linkTo';
import { showTab } from '@/ui/showTab';
import { Touchable } from '@/ui/Touchable';
import { NameText } from '@/ui/text/NameText';
import { dayMood } from '@/voice/voice';
import { askToDeleteDay } from './askToDeleteDay';
import { DELETE_DAY_RESTS, DeleteDayAction } from './DeleteDayAction';
import { DeleteDayButton } from './DeleteDayButton';
import { historyDate, previewOf } from './daySummary';

type HistoryRowProps = {
  day: DayKey;
  isToday: boolean;
  notes: readonly Block[];
  titles: string;
};

/** What a day held, in short. A tap opens it. */
export function HistoryRow({ day, isToday, notes, titles }: HistoryRowProps) {
  const styles = themed(useTheme());
  const funExtras = useNotes(({ settings }) => settings.funExtras);
  const preview = previewOf(notes);
  const mood = funExtras && !isToday && dayMood(notes.length);
  const isSaved = notes.some((note) => note.saved);

  const remove = () => void askToDeleteDay(day);

  return (
    <Swipeable
      enabled
      rests={DELETE_DAY_RESTS}
      onFull={remove}
      style={SPACED}
      beside={(swipe) => (
        <DeleteDayAction
          swipe={swipe}
          onPress={() => {
            swipe.close();
            remove();
          }}
        />
      )}
    >
      <View style={styles.card}>
        <Touchable
          {...(isToday ? linkTo('/', () => showTab('/')) : linkTo(`/day/${day}`))}
          accessibilityActions={DELETE_ACTION}
          onAccessibilityAction={remove}
          style={[styles.row, isSaved && styles.withSticker]}
        >
          <Text style={[styles.date, isToday && styles.today]}>
            {historyDate(day, isToday)}
            {mood && <Text style={styles.mood}> · {mood}</Text>}
          </Text>
          {titles !== '' && <NameText style={styles.titles}>{titles}</NameText>}
          {preview !== '' && (
            <Text numberOfLines={2} style={styles.preview}>
              {preview}
            </Text>
          )}
        </Touchable>
        {isSaved && <Sticker small label="SAVED" style={STICKER} />}
        <DeleteDayButton day={day} onPress={remove} />
      </View>
    </Swipeable>
  );
}

const DELETE_ACTION = [{ name: 'delete', label: 'Delete day' }];
const SPACED = { paddingVertical: 6 } as const;
const STICKER = { position: 'absolute', top: 12, right: 12, pointerEvents: 'none' } as const;

const themed = makeStyles(({ brand, colors, dark }) => ({
  card: {
    borderRadius: 18,
    borderWidth: 1,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
    ...(!dark && { boxShadow: '0 1px 4px rgba(15, 17, 21, 0.04)' }),
  },
  row: { gap: 3, paddingVertical: 13, paddingHorizontal: 16, borderRadius: 17 },
  withSticker: { paddingRight: 64 + 16 },
  date: { ...brand.archiveDate, color: colors.text },
  today: { color: colors.accentText },
  mood: { ...brand.secondary, color: colors.secondary },
  titles: { ...brand.previewTitle, color: colors.text },
  preview: { ...brand.address, color: colors.secondary },
}));
