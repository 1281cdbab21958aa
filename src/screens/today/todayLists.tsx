import { FreshPageDoodle } from '@/brand/FreshPageDoodle';
import { topOfTodayIds } from '@/model/notes/noteLists';
import type { DayKey } from '@/model/records';
import { formatFullDate } from '@/model/time/formatDay';
import { GoldRule } from '@/play/playful';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { useMinute } from '@/ui/time/useMinute';
import { useVoice } from '@/voice/say';
import { partOfDay } from '@/voice/voice';
import { DayHeading } from '../days/DayHeading';
import type { DayLists } from '../days/dayLists';
import { OTHER_DAY } from '../days/otherDay';
import { AboveNotes } from './AboveNotes';
import { BelowNotes } from './BelowNotes';
import { FreshPage } from './FreshPage';

/** What stands around the notes of the current day. */
export const TODAY: DayLists = { gathers: true, Heading, AboveNotes, NoNotes, BelowNotes };

/** Like `TODAY`, when that day has just begun while the screen was open. */
export const NEW_TODAY: DayLists = { ...TODAY, NoNotes: FreshPage };

/**
 * Yesterday after midnight, while one of its notes is still being written. What stands above that
 * note stays, so that it doesn't move.
 */
export const ENDING_DAY: DayLists = { ...OTHER_DAY, gathers: true, AboveNotes };

function Heading({ dayKey, isEmpty }: { dayKey: DayKey; isEmpty: boolean }) {
  const { brand } = useTheme();
  const voice = useVoice();
  const hour = useMinute().getHours();
  return (
    <>
      <DayHeading
        title="Today"
        titleStyle={brand.todayTitle}
        date={formatFullDate(dayKey)}
        greeting={isEmpty ? voice.greetings[partOfDay(hour)] : undefined}
      />
      <GoldRule />
    </>
  );
}

function NoNotes({ dayKey }: { dayKey: DayKey }) {
  const hasPinned = useNotes(({ data }) => topOfTodayIds(data, dayKey).length > 0);
  return hasPinned ? null : <FreshPageDoodle dayKey={dayKey} />;
}
