import { splitTimeLabel } from '@/model/time/timeLabels';
import { bookingRow } from '../lineTests';
import type { PartLine, ProposalPart } from '../parts';
import { makeSection, SEGMENT_LABELS } from '../proposal';
import { tableSegment } from '../tables';
import { type KindBuilder, timelineRow, timelineSection } from './kindBuilder';

export const trip: KindBuilder = {
  needsHeading: () => false,
  build: (parts) => {
    const stops: { label: string; text: string; line: string }[] = [];
    const bookings: { cells: readonly string[]; line: string }[] = [];
    const rest: ProposalPart[] = [];

    const take = ({ text }: PartLine): boolean => {
      const booking = bookingRow(text);
      const stop = booking ? null : splitTimeLabel(text);
      if (booking) bookings.push({ cells: booking, line: text });
      if (stop) stops.push({ label: stop.label, text: stop.text, line: text });
      return booking !== undefined || stop !== null;
    };
    for (const part of parts) {
      const lines = part.lines.filter((line) => !take(line));
      if (lines.length > 0 || part.tables.length > 0) rest.push({ ...part, lines });
    }

    const itinerary = timelineSection(
      'Itinerary',
      stops.map(({ label, text }) => timelineRow(label, text)),
      stops.map(({ line }) => line),
    );
    const booked = makeSection({
      title: 'Bookings',
      segments: [tableSegment([['Booking', 'Details'], ...bookings.map(({ cells }) => cells)])],
      label: SEGMENT_LABELS.table,
      count: bookings.length,
      lines: bookings.map(({ line }) => line),
    });
    return {
      sections: [
        ...(stops.length > 0 ? [itinerary] : []),
        ...(bookings.length > 0 ? [booked] : []),
      ],
      rest,
    };
  },
};
