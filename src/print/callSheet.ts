import { blockIsEmpty } from '@/model/notes/emptiness';
import { own } from '@/model/own';
import { formatPageDate } from '@/model/pages/pageDate';
import { pageBlocks } from '@/model/pages/pages';
import { sunDay } from '@/model/plans/sunTimes';
import { pageTimelineRef, rowMinutes, showTimelineLabels } from '@/model/plans/timelineMinutes';
import type {
  Block,
  LocationSegment,
  NoteData,
  Page,
  SegmentKind,
  SegmentOf,
  TimelineRow,
} from '@/model/records';
import { crewColumns } from '@/model/rows/crew';
import { visibleText } from '@/model/text/inlineMarks';
import { isWritten } from '@/model/text/isWritten';
import { showMoment } from '@/model/time/clockTime';
import type { PaperSize } from '@/platform/paper/types';
import { callSheetCss } from './css';
import { dirFor, escapeHtml, inlineHtml } from './html';
import { documentHtml, noteSection, type PrintOptions } from './pageHtml';
import { segmentHtml, timeCell } from './segmentHtml';

const CALL_RE = /\b(?:crew call|call time|call)\b/i;
const SAFETY_RE = /\b(?:safety|hospital|emergency|first aid|hazard|risk)\b/i;

/** The row at which the crew is called; the first one where none says so. */
const crewCall = (rows: readonly TimelineRow[]): TimelineRow | undefined =>
  rows.find(({ text }) => CALL_RE.test(visibleText(text))) ?? rows[0];

/** What a crew needs to know of a page, on one sheet; empty when there is no such page. */
export function callSheetHtml(
  data: NoteData,
  pageId: string,
  { paper, ...options }: PrintOptions & { readonly paper: PaperSize },
): string {
  const page = own(data.pages, pageId);
  if (!page) return '';
  const parts = readParts(data, page);
  const title = page.title.trim() || 'Call sheet';
  const body = [
    topHtml(title, page, parts),
    cardsHtml(page, parts),
    scheduleHtml(parts),
    parts.crew ? `<h2>Crew</h2>${segmentHtml(parts.crew)}` : '',
    notesHtml(parts),
  ];
  return documentHtml(title, callSheetCss(paper), body.join('\n'), options);
}

type Parts = ReturnType<typeof readParts>;

/** What of the page goes where. Each part stands on the sheet once. */
function readParts(data: NoteData, page: Page) {
  const notes = pageBlocks(data, page.id).filter((block) => !blockIsEmpty(block));
  const segments = notes.flatMap((note) => note.segments);
  const find = <K extends SegmentKind>(
    kind: K,
    test: (segment: SegmentOf<K>) => boolean = () => true,
  ) =>
    segments.find(
      (segment): segment is SegmentOf<K> => segment.type === kind && test(segment as SegmentOf<K>),
    );
  const schedule = pageTimelineRef(data, page);
  const safetyNote = notes.find(({ title }) => SAFETY_RE.test(title));
  const saysSafety = ({ text }: SegmentOf<'callout'>) => SAFETY_RE.test(visibleText(text));
  return {
    notes,
    scheduleId: schedule?.segId,
    rows: readRows(schedule?.rows ?? [], page.date?.from),
    location: find('location'),
    safetyNote,
    safetyCallout: safetyNote ? undefined : find('callout', saysSafety),
    crew: find('table', ({ items }) => crewColumns(items[0]?.cells ?? []) !== null),
  };
}

/** The schedule's rows as they are shown. */
function readRows(rows: readonly TimelineRow[], after?: string) {
  const labels = showTimelineLabels(
    rows.map(({ label }) => label),
    after,
  );
  const minutes = rowMinutes(rows, after);
  const call = crewCall(rows);
  return rows.map((row, index) => ({
    text: row.text,
    label: labels[index] ?? '',
    isCall: row === call,
    hasTime: minutes[index] != null,
  }));
}

function topHtml(title: string, { date, subtitle }: Page, { rows }: Parts): string {
  const lines = [date ? formatPageDate(date) : '', subtitle.trim()].filter(isWritten);
  const days = lines.map((line) => `<div class="day">${escapeHtml(line)}</div>`).join('');
  const call = rows.find(({ isCall }) => isCall);
  const time = call && `<div class="t">${escapeHtml(call.label)}</div>`;
  const called = time ? `<div class="call"><div class="k">CREW CALL</div>${time}</div>` : '';
  return `<div class="top"><div><h1>${escapeHtml(title)}</h1>${days}</div>${called}</div>`;
}

const muted = (text: string) => `<p class="muted">${text}</p>`;

function cardsHtml(page: Page, parts: Parts): string {
  const cards = [
    ['Location', placeHtml(parts.location)],
    ['Weather and sun', sunHtml(page, parts.location)],
    ['Safety', safetyHtml(parts)],
  ];
  const html = cards.map(
    ([title, text]) => `<div class="card" dir="auto"><h4>${title}</h4>${text}</div>`,
  );
  return `<div class="cards">${html.join('')}</div>`;
}

function placeHtml(location: LocationSegment | undefined): string {
  if (!location) return muted('Add a location to the page');
  const { name, address } = location;
  // "4 Mill Lane," stays in one line.
  const parts = address
    .split(/(?<=,)\s+/)
    .map((part) => `<span class="part">${escapeHtml(part)}</span>`);
  const street = name && address ? muted(parts.join(' ')) : '';
  return `<p><strong>${escapeHtml(name || address)}</strong></p>${street}`;
}

function sunHtml({ date }: Page, location: LocationSegment | undefined): string {
  const { latitude, longitude } = location ?? {};
  const sun =
    date && latitude !== undefined && longitude !== undefined
      ? sunDay(date.start, latitude, longitude)
      : null;
  const forecast = muted('Forecast: check closer to the day');
  if (!sun) return forecast;
  const [from, to] = sun.eveningGolden.map((moment) => showMoment(moment));
  return (
    `<p>${together(`Sunrise ${showMoment(sun.sunrise)}`)} · ${together(`Sunset ${showMoment(sun.sunset)}`)}</p>` +
    `<p>Golden hour ${together(`${from}–${to}`)}</p>${forecast}`
  );
}

/** Keeps words on one line. */
const together = (text: string) => `<span class="together">${text}</span>`;

function safetyHtml({ safetyNote, safetyCallout }: Parts): string {
  if (safetyNote) return safetyNote.segments.map(segmentHtml).join('');
  if (safetyCallout) return `<p>${inlineHtml(safetyCallout.text)}</p>`;
  return muted('Nearest hospital, first aid and hazards');
}

function scheduleHtml({ rows }: Parts): string {
  if (rows.length === 0) return '';
  const lines = rows.map(({ label, text, isCall, hasTime }) => {
    const name =
      isCall && hasTime ? ' class="call"' : isWritten(label + text) ? '' : ' class="blank"';
    return `<tr${name}>${timeCell(label)}<td>${inlineHtml(text)}</td></tr>`;
  });
  const side = dirFor(rows.map(({ text }) => text));
  const head = '<thead><tr><th>Time</th><th>What</th></tr></thead>';
  return `<h2>Schedule</h2><table class="grid"${side}>${head}<tbody>${lines.join('')}</tbody></table>`;
}

function notesHtml(parts: Parts): string {
  const { scheduleId, crew, location, safetyNote, safetyCallout } = parts;
  const used = new Set([scheduleId, crew?.id, location?.id, safetyCallout?.id]);
  const notes = parts.notes
    .filter((note) => note !== safetyNote)
    .map((note) => restHtml(note, used))
    .join('');
  return notes && `<h2>Notes</h2>${notes}`;
}

function restHtml({ title, segments }: Block, used: ReadonlySet<string | undefined>): string {
  const rest = segments.filter(({ id }) => !used.has(id));
  if (rest.length === 0) return '';
  return noteSection(rest, isWritten(title) ? `<h3>${inlineHtml(title)}</h3>` : '');
}
