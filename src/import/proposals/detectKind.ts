import type { ImportDoc } from '@/import/importDoc';
import { isIngredients, METHOD_RE } from './kinds/recipe';
import { clockLine, isLocation } from './lineShapes';
import { partsOf } from './parts';
import type { ImportKind } from './proposal';

const RUN_SHEET_RE =
  /\b(?:call times?|crew call|general call|unit base|talent|nearest hospital|sunrise|sunset|wrap|call sheet|first shot|base camp|parking|makeup|hmu|wardrobe|dop|1st ad|director)\b/gi;
const SCHEDULE_RE =
  /\b(?:day \d+|scene \d+|sc\.? ?\d+|shot \d+|int\.|ext\.|shooting schedule|strip board)\b/gi;
const MEETING_RE =
  /\b(?:agenda|attendees|present|apologies|minutes|action items|actions|next meeting|chair)\b/gi;
const TRIP_RE =
  /\b(?:flight|depart(?:s|ure)?|arrives?|arrival|hotel|check[- ]?(?:in|out)|booking|confirmation|pnr|boarding|gate|terminal|itinerary|airbnb|car hire|ferry)\b/gi;

const found = (text: string, terms: RegExp) =>
  (text.match(terms) ?? []).map((term) => term.toLowerCase());

/** What a document is, by the words in it. */
export function detectKind(doc: ImportDoc): ImportKind {
  if (doc.recipe) return 'recipe';
  const parts = partsOf(doc);
  const headings = parts.map(({ heading = '' }) => heading);
  const isMethod = (heading: string) => METHOD_RE.test(heading);
  if (headings.some(isIngredients) && headings.some(isMethod)) return 'recipe';

  const lines = parts.flatMap((part) => part.lines.map(({ text }) => text));
  const rows = parts.flatMap((part) => part.tables.flat().map((cells) => cells.join(' ')));
  const text = [...headings, ...lines, ...rows].join('\n');

  const ofSchedule = found(text, SCHEDULE_RE);
  const days = new Set(ofSchedule.filter((term) => term.startsWith('day ')));
  if (days.size >= 2 && ofSchedule.length >= 4) return 'schedule';

  const ofRunSheet = new Set(found(text, RUN_SHEET_RE).map((term) => term.replace(/s$/, '')));
  const score = ofRunSheet.size + (lines.some(isLocation) ? 1 : 0);
  const isTimed = () => lines.filter(clockLine).length >= 3;
  if (score >= 3 || (score === 2 && isTimed())) return 'run-sheet';
  if (ofSchedule.length >= 4) return 'schedule';

  const ofMeeting = new Set(found(text, MEETING_RE));
  if (ofMeeting.size >= 2 && ofMeeting.has('agenda')) return 'meeting';
  return new Set(found(text, TRIP_RE)).size >= 3 ? 'trip' : 'blank';
}
