import { isListSegment } from '@/model/kinds';
import { blockIsEmpty } from '@/model/notes/emptiness';
import { focusKeys } from '@/model/notes/focusKeys';
import { textsOfSegment } from '@/model/notes/textsOfSegment';
import { withFieldText } from '@/model/notes/withFieldText';
import { own } from '@/model/own';
import type { Block, Segment } from '@/model/records';
import { appendSpoken } from '@/smart/speech/appendSpoken';
import { applyVoiceCommand } from '@/smart/speech/applyVoiceCommand';
import { parseVoiceCommand, type VoiceCommand } from '@/smart/speech/parseVoiceCommand';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { recordStep } from './history';
import { noteOf } from './noteOf';
import { segmentOfKey } from './segmentOfKey';
import { isWritable, writeSegments, writeTitle, writeTyped } from './writeNote';

/** What the microphone has understood so far, and the field that had the caret then. */
let heard: { readonly key: string; readonly words: string } | null = null;

/** The field with the caret, or the one that had it before the block picker opened. */
const caretKey = () => {
  const { focusedKey, picker } = useUI.getState();
  return focusedKey ?? picker?.returnKey;
};

/** Whether the caret is where words can go: not in an address, nor in a sketch. */
export const takesWords = (): boolean => !/^(?:link|sketch):/.test(caretKey() ?? '');

/** Stores what was understood so far, in place of what was stored before. */
export function keepHeard(words: string): void {
  const key = caretKey() ?? heard?.key;
  heard = key ? { key, words } : null;
}

/**
 * Puts the words that were heard into the open note, when the user stops speaking or leaves the
 * note. In an empty note they may be a command: to make a list or a note, or to add to an existing
 * list.
 */
export function insertHeard(): void {
  const { editing } = useUI.getState();
  const block = editing && noteOf(editing.blockId);
  const spoken = heard;
  heard = null;
  if (!block || !spoken?.words.trim()) return;
  const { key, words } = spoken;
  const command = blockIsEmpty(block) && !block.pageId ? parseVoiceCommand(words) : null;
  if (!command || !obey(command, block)) append(block, key, words);
}

/** Carries out a voice command. False when the list it names doesn't exist. */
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
  recordStep(id, () => {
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
  const { markEdited, requestFocus } = useUI.getState();
  const goOnAfter = (text: string) =>
    requestFocus(focusKey, { start: text.length, end: text.length });
  if (focusKey === focusKeys.title(id)) {
    const text = appendSpoken(title, words);
    writeTitle(id, text);
    goOnAfter(text);
    return;
  }
  const segment = segmentOfKey(segments, focusKey);
  const field = segment && textsOfSegment(segment).find(([key]) => key === focusKey);
  if (!field) return;
  const text = appendSpoken(field[1], words);
  writeTyped(id, segment.id, (now) => withFieldText(now, focusKey, text));
  markEdited(segment.id);
  goOnAfter(text);
}
