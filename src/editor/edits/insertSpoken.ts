import { isListSegment, isRowSegment } from '@/model/kinds';
import { blockIsEmpty } from '@/model/notes/emptiness';
import { focusKeys } from '@/model/notes/focusKeys';
import { own } from '@/model/own';
import type { Block, Row, Segment } from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { appendSpoken } from '@/smart/speech/appendSpoken';
import { applyVoiceCommand } from '@/smart/speech/applyVoiceCommand';
import { parseVoiceCommand, type VoiceCommand } from '@/smart/speech/parseVoiceCommand';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { recordStep } from './history';
import { noteOf } from './noteOf';
import { segmentOfKey } from './segmentOfKey';
import { isWritable, writeSegment, writeSegments, writeTitle } from './writeNote';

/**
 * Puts spoken words where the caret is. In a note that is still empty they may ask for a list or a
 * note, or for more on a list that stands there already.
 */
export function insertSpoken(words: string): void {
  const { editing, focusedKey, picker } = useUI.getState();
  // The open block picker stands in the place of the keyboard.
  const key = focusedKey ?? picker?.returnKey;
  const block = editing && noteOf(editing.blockId);
  if (!block || !key || !words.trim()) return;
  const command = blockIsEmpty(block) && !block.pageId ? parseVoiceCommand(words) : null;
  if (!command || !obey(command, block)) append(block, key, words);
}

/** False when the list that is meant isn't there. */
function obey(command: VoiceCommand, { id, dayKey, pinned }: Block): boolean {
  const { data, setTitle, setSegments, togglePinned } = useNotes.getState();
  const applied = applyVoiceCommand(data, command, dayKey, Date.now(), isWritable);
  const made = applied && own(applied.data.blocks, applied.blockId);
  if (!made) return false;
  const { showToast, markEdited, requestFocus } = useUI.getState();
  if (command.kind === 'add') {
    writeSegments(made.id, () => made.segments);
    showToast({ kind: 'info', message: `Added to ${made.title.trim()}`, durationMs: 2500 });
    return true;
  }
  // The note that is open becomes the one that was asked for.
  recordStep(() => {
    setTitle(id, made.title);
    setSegments(id, () => made.segments);
  });
  if (made.pinned && !pinned) togglePinned(id);
  for (const segment of made.segments) markEdited(segment.id);
  const key = lastFieldOf(made.segments[0]);
  if (key) requestFocus(key.focusKey, { start: key.end, end: key.end });
  return true;
}

function lastFieldOf(segment: Segment | undefined) {
  if (segment?.type === 'text') {
    return { focusKey: focusKeys.seg(segment.id), end: segment.text.length };
  }
  const item = segment && isListSegment(segment) ? segment.items.at(-1) : undefined;
  return item && { focusKey: focusKeys.item(item.id), end: item.text.length };
}

function append({ id, title, segments }: Block, focusKey: string, words: string): void {
  const end = (text: string) => ({ start: text.length, end: text.length });
  const { markEdited, requestFocus } = useUI.getState();
  if (focusKey === focusKeys.title(id)) {
    const text = appendSpoken(title, words);
    writeTitle(id, text);
    requestFocus(focusKey, end(text));
    return;
  }
  const segment = segmentOfKey(segments, focusKey);
  const [field, rowId] = focusKey.split(':');
  if (segment?.type === 'text') {
    const text = appendSpoken(segment.text, words);
    writeSegment(id, segment.id, () => ({ ...segment, text }));
    requestFocus(focusKey, end(text));
  } else if (segment && isRowSegment(segment) && field === 'item') {
    const rows: readonly Row[] = segment.items;
    const row = rows.find((item) => item.id === rowId);
    if (!row) return;
    const text = appendSpoken(row.text, words);
    writeSegment(id, segment.id, () =>
      withRows(segment, rows.with(rows.indexOf(row), { ...row, text })),
    );
    requestFocus(focusKey, end(text));
  } else return;
  markEdited(segment.id);
}
