import type { TimelineRow } from '@/model/records';
import { splitTimeLabel } from '@/model/time/timeLabels';
import { bookingRow } from '../lineShapes';
import type { PartLine, ProposalPart } from '../parts';
import { makeSection, type ProposalSection, SEGMENT_LABELS } from '../proposal';
import { tableSegment } from '../tables';
import { type KindBuilder, timelineRow, timelineSection } from './kindBuilder';

const ITINERARY = 'Itinerary';
const BOOKINGS = 'Bookings';

/** Headings that say no more than the titles of the notes made here. */
const SAYS_NO_MORE_RE = /^(?:itinerary|bookings?):?$/i;

type Day = { readonly title: string; readonly rows: TimelineRow[]; readonly lines: string[] };

/** A timeline for each day, since one of several would take the next morning for an evening. */
export const trip: KindBuilder = {
  needsHeading: () => false,
  build: (parts) => {
    const days: Day[] = [];
    const bookings: { cells: readonly string[]; line: string }[] = [];
    const rest: ProposalPart[] = [];

    const take = ({ text }: PartLine, title: string): boolean => {
      const booking = bookingRow(text);
      const stop = booking ? null : splitTimeLabel(text);
      if (booking) bookings.push({ cells: booking, line: text });
      if (stop) {
        if (days.at(-1)?.title !== title) days.push({ title, rows: [], lines: [] });
        days.at(-1)?.rows.push(timelineRow(stop.label, stop.text));
        days.at(-1)?.lines.push(text);
      }
      return booking !== undefined || stop !== null;
    };
    for (const part of parts) {
      const { heading = '' } = part;
      const isNamed = heading !== '' && !SAYS_NO_MORE_RE.test(heading);
      const title = isNamed ? heading : ITINERARY;
      const lines = part.lines.filter((line) => !take(line, title));
      const isKept = days.at(-1)?.title === title || !isNamed;
      if (lines.length > 0 || part.tables.length > 0 || !isKept) rest.push({ ...part, lines });
    }

    const booked = (): ProposalSection =>
      makeSection({
        title: BOOKINGS,
        segments: [tableSegment([['Booking', 'Details'], ...bookings.map(({ cells }) => cells)])],
        label: SEGMENT_LABELS.table,
        count: bookings.length,
        lines: bookings.map(({ line }) => line),
      });
    return {
      sections: [
        ...days.map(({ title, rows, lines }) => timelineSection(title, rows, lines)),
        ...(bookings.length > 0 ? [booked()] : []),
      ],
      rest,
    };
  },
};
