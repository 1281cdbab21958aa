import { isBoolean, isNumber, isPlainRecord, isText } from '@/model/exchange/checkValues';
import { parseJson } from '@/model/exchange/parseJson';
import { own } from '@/model/own';
import type { OpenNotes } from '@/model/pages/openNotes';
import type { DayKey, Millis } from '@/model/records';
import { cutText } from '@/model/text/wholeCharacters';
import type { Parsed } from '@/storage/inbox/planInbox';
import { COVERED_RUN_SHEET, LOCKED_LINE } from '@/surfaces/covers/covers';
import type { LiveItem } from '@/surfaces/lockScreen/liveChecklist';
import type { RunSheetSnapshot } from '@/surfaces/snapshots/records';
import { runSheetSnapshot } from '@/surfaces/snapshots/runSheet';
import { todayChecklist } from '@/surfaces/snapshots/todayChecklist';

const WATCH_NOTE_MAX = 2000;

/** What the user said to the watch, or ticked on it. */
export type WatchMessage =
  | { readonly kind: 'note'; readonly text: string; readonly at: Millis }
  | { readonly kind: 'tick'; readonly id: string; readonly done: boolean; readonly at: Millis };

/** The valid messages, oldest first. */
export const parseWatchMessages = (texts: readonly string[]): readonly WatchMessage[] =>
  texts.flatMap((text) => readMessage(parseJson(text)) ?? []).sort((a, b) => a.at - b.at);

function readMessage(message: unknown): WatchMessage | null {
  if (!isPlainRecord(message)) return null;
  const { kind, text, id, done } = message;
  const at = isNumber(message.at) ? message.at : 0;
  if (kind === 'note' && isText(text) && text.trim() !== '') {
    return { kind, text: cutText(text.trim(), WATCH_NOTE_MAX), at };
  }
  if (kind !== 'tick' || !isText(id) || !isBoolean(done)) return null;
  return { kind, id, done: done === true, at };
}

/** Keeps a message that isn't complete JSON yet, and skips one without valid content. */
export function parseWatchBody(body: unknown): Parsed<WatchMessage> {
  if (!isText(body) || parseJson(body) === undefined) return 'keep';
  const [value] = parseWatchMessages([body]);
  return value ? { value } : 'skip';
}

/** What a watch shows of a day. */
export type WatchSnapshot = {
  readonly v: 1;
  readonly day: DayKey;
  readonly notes: number;
  readonly left: number;
  readonly title: string;
  readonly items: readonly LiveItem[];
  readonly runSheet: RunSheetSnapshot;
};

export function watchSnapshot(data: OpenNotes, day: DayKey, now: Millis): WatchSnapshot {
  const list = todayChecklist(data, day);
  const notes = (own(data.days, day) ?? []).filter((id) => {
    const block = own(data.blocks, id);
    return block && !block.movedTo && !block.pageId;
  });
  return {
    v: 1,
    day,
    notes: notes.length,
    left: list.total - list.done,
    title: list.title,
    items: list.items.map(({ id, text, done }) => ({ id, text, done })),
    runSheet: runSheetSnapshot(data, now),
  };
}

export const coverWatch = (snapshot: WatchSnapshot): WatchSnapshot => ({
  ...snapshot,
  title: LOCKED_LINE,
  items: [],
  runSheet: COVERED_RUN_SHEET,
});
