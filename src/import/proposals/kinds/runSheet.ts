import { makeLocationSegment, makeTextSegment } from '@/model/notes/makeBlock';
import { clockLine, crewRow, isLocation, isSafety, isWeather, placeName } from '../lineShapes';
import { type PartTable, type ProposalPart, textsOf } from '../parts';
import { makeSection, SEGMENT_LABELS } from '../proposal';
import { type TimedLine, timedRows } from '../tables';
import { collect } from './collect';
import { crewSection, isCrewTable } from './crewTable';
import { calloutSection, type KindBuilder, timedLine, timelineOf } from './kindBuilder';

const CREW_HEADING_RE = /\b(?:crew|talent|cast|contacts?|team|people)\b/i;
const LOCATIONS_HEADING_RE = /\blocation/i;

const isCrew = (heading: string) => CREW_HEADING_RE.test(heading);
const isPlaces = (heading: string) => LOCATIONS_HEADING_RE.test(heading);

const placesSection = (title: string, places: readonly string[]) =>
  makeSection({
    title,
    segments: places.map((name) => makeLocationSegment({ name, address: '' })),
    label: SEGMENT_LABELS.location,
    count: places.length,
    lines: places,
  });

const weatherSection = (title: string, lines: readonly string[]) =>
  makeSection({
    title,
    segments: [makeTextSegment(lines.join('\n'))],
    label: 'Weather',
    lines,
  });

/** Collects call times, crew, places, weather and safety notes from all parts of a document. */
function callSheet() {
  const isOther = (heading: string) =>
    isCrew(heading) || isPlaces(heading) || isWeather(heading) || isSafety(heading);
  const calls = collect<TimedLine>('Call times', (heading) => !isOther(heading), timelineOf);
  const crew = collect<PartTable>('Crew', isCrew, crewSection);
  const places = collect<string>('Locations', isPlaces, placesSection);
  const weather = collect<string>('Weather', isWeather, weatherSection);
  const safety = collect<string>('Safety', isSafety, calloutSection);

  return {
    /** Returns whether the part's heading became the title of the line's note. Null if the line fits into no note. */
    takeLine(text: string, part: ProposalPart): boolean | null {
      const { heading = '' } = part;
      const call = clockLine(text);
      if (call) return calls.take(timedLine(call, text), part);
      const isPlain = !isLocation(text) && !isSafety(text) && !isWeather(text);
      const person = isCrew(heading) && isPlain ? crewRow(text) : null;
      if (person) return crew.take([person], part);
      if (isLocation(text) || isPlaces(heading)) return places.take(placeName(text), part);
      if (isSafety(text)) return safety.take(text, part);
      return isWeather(text) ? weather.take(text, part) : null;
    },

    takeTable(table: PartTable, part: ProposalPart): boolean | null {
      if (isCrew(part.heading ?? '') || isCrewTable(table)) return crew.take(table, part);
      const timed = timedRows(table);
      return timed ? timed.map((row) => calls.take(row, part)).includes(true) : null;
    },

    sections: () =>
      [calls, crew, places, weather, safety].flatMap((collected) => collected.sections()),
  };
}

export const runSheet: KindBuilder = {
  needsHeading: ({ heading = '', lines, tables }) => {
    if (isPlaces(heading)) return lines.length > 0;
    const hasPeople = tables.length > 0 || textsOf(lines).some((line) => crewRow(line));
    return isCrew(heading) && hasPeople;
  },
  build: (parts) => {
    const sheet = callSheet();
    const rest: ProposalPart[] = [];
    for (const part of parts) {
      const { heading } = part;
      const under = heading === undefined ? {} : { heading };
      let isHeadingUsed = heading === undefined;
      const isTaken = (becameTitle: boolean | null) => {
        isHeadingUsed ||= becameTitle === true;
        return becameTitle !== null;
      };
      const tables = part.tables.filter((table) => !isTaken(sheet.takeTable(table, part)));
      const lines = part.lines.filter(({ text }) => !isTaken(sheet.takeLine(text, part)));
      for (const table of tables) rest.push({ ...under, lines: [], tables: [table] });
      const isWhole = lines.length === part.lines.length;
      if (lines.length > 0) rest.push({ ...(isWhole && under), lines, tables: [] });
      // Keep a heading that isn't used anywhere else.
      const isKept = isHeadingUsed || tables.length > 0 || (isWhole && lines.length > 0);
      if (!isKept) rest.push({ ...under, lines: [], tables: [] });
    }
    return { sections: sheet.sections(), rest };
  },
};
