import { isListSegment } from '@/model/kinds';
import { whereTheyDiffer } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, DayKey, NoteData, Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { sumAmounts } from '@/model/text/money';
import { addDays, dayKeyFor } from '@/model/time/dayKey';
import { blockShare } from '@/sharing/shareAccess';
import type { FunEvent } from './FunEvent';
import { sameSegments } from './sameSegments';

/** The events for a change of the notes. `editedBlockId` is the note that the user has just finished editing. */
export function funEvents(
  before: NoteData,
  after: NoteData,
  now: Date,
  { editedBlockId = '' }: { readonly editedBlockId?: string } = {},
): FunEvent[] {
  if (before === after) return [];
  const [was, is] = whereTheyDiffer(before.blocks, after.blocks);
  // Only counts if a note or page is new: notes also become the user's own when others stop sharing them.
  const hasMore = hasNew(was, is) || hasNew(...whereTheyDiffer(before.pages, after.pages));
  const edited = own(is, editedBlockId);
  // The version of a share changes when other members' changes arrive.
  const isOurs = ({ id }: Block) =>
    blockShare(before, id)?.version === blockShare(after, id)?.version;
  return [
    ...(hasMore ? countEvents(before, after, now) : []),
    ...Object.values(is)
      .filter(isOurs)
      .flatMap((block) => amountEvents(own(was, block.id), block)),
    ...(edited ? textEvents(blockText(edited), dayKeyFor(now)) : []),
  ];
}

/** The keys of the milestones that the notes have already passed. */
export function baselineSeen(data: NoteData): string[] {
  const count = noteCount(data);
  const reached = {
    'first-note': count >= 1,
    'note-100': count >= 100,
    'first-page': hasOwnPage(data),
  };
  return Object.entries(reached).flatMap(([key, isReached]) => (isReached ? key : []));
}

function countEvents(before: NoteData, after: NoteData, now: Date): FunEvent[] {
  const today = dayKeyFor(now);
  const [had, has] = [noteCount(before), noteCount(after)];
  const reaches = (count: number) => had < count && has >= count;
  const beginsDay = !hasNotes(before, today) && hasNotes(after, today);
  const isNewYear = now.getMonth() === 0 && now.getDate() === 1;
  const isFridayEvening = now.getDay() === 5 && now.getHours() >= 17;
  const earned: readonly [boolean, key: string, message: string, isMilestone?: true][] = [
    [reaches(1), 'first-note', 'And so it begins ✏️', true],
    [reaches(100), 'note-100', 'Note #100. You’re on a roll 🎉', true],
    [
      before.pages !== after.pages && !hasOwnPage(before) && hasOwnPage(after),
      'first-page',
      'Your first Page. Fancy 📄',
      true,
    ],
    [
      beginsDay && streakDays(after, today) === 7,
      `streak-7:${today}`,
      '7 days in a row. Look at you ✨',
      true,
    ],
    [beginsDay && now.getHours() < 6, `early:${today}`, 'Early bird 🐦'],
    [beginsDay && isNewYear, `new-year:${today}`, 'Fresh page, fresh year 🎆'],
    [has > had && isFridayEvening, `weekend:${today}`, 'Weekend loading… ⏳'],
  ];
  return earned.flatMap(([isEarned, key, message, milestone]) =>
    isEarned ? { key, message, once: true, ...(milestone && { milestone }) } : [],
  );
}

const DRINK_RE =
  /\b(?:coffee|latte|flat white|espresso|cappuccino|mocha|long black|americano)s?\b/i;
const ENOUGH_CUPS = 5;
const BIG_MONEY = 1000;

function amountEvents(was: Block | undefined, is: Block): FunEvent[] {
  return sameSegments(was, is).flatMap(([before, after]): FunEvent[] => {
    if (before.type === 'tally' && after.type === 'tally') {
      const counts = new Map(before.items.map(({ id, count }) => [id, count]));
      const isFifth = ({ id, text, count }: (typeof after.items)[number]) =>
        (counts.get(id) ?? ENOUGH_CUPS) < ENOUGH_CUPS &&
        count >= ENOUGH_CUPS &&
        DRINK_RE.test(text);
      return after.items
        .filter(isFifth)
        .map(() => ({ key: 'coffee-5', message: 'Maybe some water next? 💧', once: false }));
    }
    const isBig = total(before) <= BIG_MONEY && total(after) > BIG_MONEY;
    return isBig ? [{ key: 'big-spender', message: 'Big spender 💸', once: false }] : [];
  });
}

const total = (segment: Segment) =>
  segment.type === 'sum' ? sumAmounts(segment.items.map(({ amount }) => amount)).value : 0;

const BIRTHDAY_RE = /\b(?:(?:my|happy) (?:birthday|bday))\b/i;

function textEvents(text: string, today: DayKey): FunEvent[] {
  const events: FunEvent[] = [];
  if (/^hello[.!]*$/i.test(text)) events.push({ key: 'hello', message: 'Hi back 👋', once: false });
  if (BIRTHDAY_RE.test(text)) {
    events.push({ key: `birthday:${today}`, message: '', once: true, confetti: true });
  }
  if (isShouted(text)) {
    events.push({ key: 'caps', message: 'Big energy. Noted 📣', once: false });
  }
  return events;
}

function isShouted(text: string): boolean {
  const letters = text.match(/\p{L}/gu) ?? [];
  const hasCase = letters.some((letter) => letter !== letter.toLowerCase());
  return letters.length >= 8 && /\s/.test(text) && text === text.toUpperCase() && hasCase;
}

/** The text of a note, without its title. */
function blockText({ segments }: Block): string {
  const segmentText = (segment: Segment) => {
    if (segment.type === 'text') return segment.text;
    return isListSegment(segment) ? segment.items.map(({ text }) => text).join('\n') : '';
  };
  return visibleText(segments.map(segmentText).join('\n')).trim();
}

const hasNew = (was: object, is: object) => Object.keys(is).some((id) => !Object.hasOwn(was, id));

const noteCount = ({ days }: NoteData) =>
  Object.values(days).reduce((sum, ids) => sum + ids.length, 0);

/** Whether the user has made a page. Pages that others share with them don't count. */
const hasOwnPage = ({ pages }: NoteData) =>
  Object.values(pages).some(({ shared }) => shared?.mine !== false);

const hasNotes = ({ days }: NoteData, day: DayKey) => (own(days, day)?.length ?? 0) > 0;

/** How many days in a row have notes, ending with `day`. */
function streakDays(data: NoteData, day: DayKey): number {
  let length = 0;
  while (hasNotes(data, addDays(day, -length))) length += 1;
  return length;
}
