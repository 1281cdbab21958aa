import { makeLocationSegment, makeTextSegment } from '@/model/notes/makeBlock';
import type { TimelineRow } from '@/model/records';
import { clockLine, crewRow, isLocation, isSafety, isWeather, placeName } from '../lineShapes';
import { type PartTable, type ProposalPart, rowText, textsOf } from '../parts';
import { makeSection, type ProposalSection, SEGMENT_LABELS } from '../proposal';
import { tableOrTimeline } from '../tables';
import { crewSection, isCrewHeader } from './crewTable';
import { calloutSection, type KindBuilder, timelineRow, timelineSection } from './kindBuilder';

const CREW_HEADING_RE = /\b(?:crew|talent|cast|contacts?|team|people)\b/i;
const LOCATIONS_HEADING_RE = /\blocation/i;

/** Headings that say no more than the titles of the notes made here. */
const SAYS_NO_MORE_RE = /\b(?:call|times?|schedule|weather|safety|emergency|hospital)\b/i;

const saysMore = (part: ProposalPart) =>
  part.heading !== undefined &&
  !SAYS_NO_MORE_RE.test(part.heading) &&
  !LOCATIONS_HEADING_RE.test(part.heading) &&
  !isCrewPart(part);

const isCrewPart = ({ heading = '' }: ProposalPart) => CREW_HEADING_RE.test(heading);

/** All that is found in the parts, whichever of them it stands in. */
class CallSheet {
  readonly calls: TimelineRow[] = [];
  readonly callLines: string[] = [];
  /** Each list of people, as it came. */
  readonly crew: PartTable[] = [];
  readonly places: string[] = [];
  readonly weather: string[] = [];
  readonly safety: string[] = [];

  /** Whether the line was one of a call sheet's own. */
  takeLine(text: string, part: ProposalPart): boolean {
    const call = clockLine(text);
    const isPlain = !isLocation(text) && !isSafety(text) && !isWeather(text);
    const person = isCrewPart(part) && isPlain ? crewRow(text) : null;
    if (call) {
      this.calls.push(timelineRow(call.label, call.text));
      this.callLines.push(text);
    } else if (person) {
      this.crew.push([person]);
    } else if (isLocation(text) || LOCATIONS_HEADING_RE.test(part.heading ?? '')) {
      this.places.push(placeName(text));
    } else if (isSafety(text)) {
      this.safety.push(text);
    } else if (isWeather(text)) {
      this.weather.push(text);
    } else {
      return false;
    }
    return true;
  }

  takeTable(table: PartTable, part: ProposalPart): boolean {
    if (isCrewPart(part) || isCrewHeader(table[0] ?? [])) {
      this.crew.push(table);
      return true;
    }
    const { segment } = tableOrTimeline(table);
    if (segment.type !== 'timeline') return false;
    for (const row of segment.items) if (row.label !== '') this.calls.push(row);
    for (const row of table) this.callLines.push(rowText(row));
    return true;
  }

  sections(): readonly ProposalSection[] {
    const { calls, callLines, crew, places, weather, safety } = this;
    return [
      ...(calls.length > 0 ? [timelineSection('Call times', calls, callLines)] : []),
      ...crewSection(crew),
      ...(places.length > 0 ? [placesSection(places)] : []),
      ...(weather.length > 0 ? [weatherSection(weather)] : []),
      ...(safety.length > 0 ? [calloutSection('Safety', safety)] : []),
    ];
  }
}

const placesSection = (places: readonly string[]) =>
  makeSection({
    title: 'Locations',
    segments: places.map((name) => makeLocationSegment({ name, address: '' })),
    label: SEGMENT_LABELS.location,
    count: places.length,
    lines: places,
  });

const weatherSection = (lines: readonly string[]) =>
  makeSection({
    title: 'Weather',
    segments: [makeTextSegment(lines.join('\n'))],
    label: 'Weather',
    lines,
  });

export const runSheet: KindBuilder = {
  needsHeading: (part) => {
    if (LOCATIONS_HEADING_RE.test(part.heading ?? '')) return part.lines.length > 0;
    const hasPeople = part.tables.length > 0 || textsOf(part.lines).some((line) => crewRow(line));
    return isCrewPart(part) && hasPeople;
  },
  build: (parts) => {
    const sheet = new CallSheet();
    const rest: ProposalPart[] = [];
    for (const part of parts) {
      if (part.lines.length + part.tables.length === 0) rest.push(part);
      const under = part.heading === undefined ? {} : { heading: part.heading };
      for (const table of part.tables) {
        if (!sheet.takeTable(table, part)) rest.push({ ...under, lines: [], tables: [table] });
      }
      const lines = part.lines.filter(({ text }) => !sheet.takeLine(text, part));
      const isWhole = lines.length === part.lines.length;
      if (!isWhole && saysMore(part)) rest.push({ ...under, lines: [], tables: [] });
      if (lines.length > 0) rest.push({ ...(isWhole && under), lines, tables: [] });
    }
    return { sections: sheet.sections(), rest };
  },
};
