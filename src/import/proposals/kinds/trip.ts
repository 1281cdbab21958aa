import { splitTimeLabel } from '@/model/time/timeLabels';
import { bookingRow } from '../lineShapes';
import { type ProposalPart, textsOf } from '../parts';
import { makeSection, SEGMENT_LABELS } from '../proposal';
import { type TimedLine, tableSegment } from '../tables';
import { collect } from './collect';
import { type KindBuilder, timedLine, timelineOf } from './kindBuilder';

type Booking = { readonly cells: readonly string[]; readonly line: string };

const bookingsSection = (title: string, bookings: readonly Booking[]) =>
  makeSection({
    title,
    segments: [tableSegment([['Booking', 'Details'], ...bookings.map(({ cells }) => cells)])],
    label: SEGMENT_LABELS.table,
    count: bookings.length,
    lines: bookings.map(({ line }) => line),
  });

/** Used if the part's heading is already the title of its timeline. */
const LOOSE: ProposalPart = { lines: [], tables: [] };

const stopIn = (text: string) => (bookingRow(text) ? null : splitTimeLabel(text));

/** A timeline for each day. In a single one, the next morning would count as the same evening. */
export const trip: KindBuilder = {
  needsHeading: () => false,
  build: (parts) => {
    const days = collect<TimedLine>('Itinerary', () => true, timelineOf);
    const bookings = collect<Booking>('Bookings', () => true, bookingsSection);
    const rest: ProposalPart[] = [];
    for (const part of parts) {
      const isDay = textsOf(part.lines).some(stopIn);
      const lines = part.lines.filter(({ text }) => {
        const cells = bookingRow(text);
        const stop = stopIn(text);
        if (cells) bookings.take({ cells, line: text }, isDay ? LOOSE : part);
        if (stop) days.take(timedLine(stop, text), part);
        return !cells && !stop;
      });
      const isTaken = lines.length < part.lines.length;
      if (lines.length > 0 || part.tables.length > 0 || !isTaken) rest.push({ ...part, lines });
    }
    return { sections: [...days.sections(), ...bookings.sections()], rest };
  },
};
