import { EmptyState } from '@/brand/EmptyState';
import { EndLine } from '@/brand/EndLine';
import { isUnderWay, ownNoteIds } from '@/model/notes/ownNotes';
import type { DayKey } from '@/model/records';
import { formatDayMonthYear, formatWeekday } from '@/model/time/formatDay';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { DatedPages } from './DatedPages';
import { DayHeading } from './DayHeading';
import { otherDayCopy } from './dayCopy';
import type { BelowNotesProps, DayLists } from './dayLists';

/** What stands around the notes of a past or a coming day. */
export const OTHER_DAY: DayLists = {
  gathers: false,
  Heading,
  AboveNotes: DatedPages,
  NoNotes,
  BelowNotes,
};

function Heading({ dayKey }: { dayKey: DayKey }) {
  const { brand } = useTheme();
  // As high as Today's heading: at midnight it replaces that above the note being written, which
  // must not move.
  const titleStyle = { ...brand.archiveTitle, lineHeight: brand.todayTitle.lineHeight };
  return (
    <DayHeading
      title={formatDayMonthYear(dayKey)}
      titleStyle={titleStyle}
      date={formatWeekday(dayKey)}
    />
  );
}

function NoNotes({ dayKey }: { dayKey: DayKey }) {
  return <EmptyState kind="day" {...otherDayCopy(dayKey, useTodayKey()).empty} />;
}

function BelowNotes({ dayKey, dragging }: BelowNotesProps) {
  const { endLine } = otherDayCopy(dayKey, useTodayKey());
  const isEnded = useNotes(({ data }) => isUnderWay(data, ownNoteIds(data, dayKey, false)));
  return isEnded && <EndLine text={endLine} shown={!dragging} />;
}
