import { isListSegment } from '@/model/kinds';
import { makeBlock, makeItem, makeListSegment, makeTextSegment } from '@/model/notes/makeBlock';
import { blocksForDay, insertBlock, updateBlock } from '@/model/notes/noteOperations';
import type { Block, DayKey, ListSegment, Millis, NoteData } from '@/model/records';
import type { VoiceCommand } from './parseVoiceCommand';

type Applied = {
  readonly data: NoteData;
  /** The note that was made or changed. */
  readonly blockId: string;
};

/** Null when there is no such list on the day, or none that the user may change. */
export function applyVoiceCommand(
  data: NoteData,
  command: VoiceCommand,
  dayKey: DayKey,
  now: Millis,
  mayChange: (blockId: string) => boolean,
): Applied | null {
  if (command.kind === 'add') {
    const target = blocksForDay(data, dayKey).findLast(
      (block) => isListNamed(block, command.to) && mayChange(block.id),
    );
    if (!target) return null;
    const add = (block: Block) => withItems(block, command.items);
    return { data: updateBlock(data, target.id, add, now), blockId: target.id };
  }
  const block = { ...noteFor(command, dayKey, now), ...(command.pinned && { pinned: true }) };
  return { data: insertBlock(data, block, 0), blockId: block.id };
}

const isListNamed = ({ pageId, title, segments }: Block, name: string) =>
  !pageId && title.trim().toLowerCase() === name && segments.some(isListSegment);

/** The new items take the place of the empty ones in the note's first list. */
function withItems(block: Block, texts: readonly string[]): Block {
  const list = block.segments.find(isListSegment);
  if (!list) return block;
  const written = list.items.filter(({ text }) => text.trim());
  const added = texts.map((text) => makeItem(text, list.type));
  const filled: ListSegment = { ...list, items: [...written, ...added] };
  return { ...block, segments: block.segments.with(block.segments.indexOf(list), filled) };
}

function noteFor(
  command: Exclude<VoiceCommand, { kind: 'add' }>,
  dayKey: DayKey,
  now: Millis,
): Block {
  if (command.kind === 'note') {
    const block = makeBlock('text', dayKey, now);
    const segments = [makeTextSegment(command.text)];
    return { ...block, title: command.title || block.title, segments };
  }
  const { listKind, title, items } = command;
  const list = makeListSegment(listKind, items.length > 0 ? items : ['']);
  return { ...makeBlock(listKind, dayKey, now), title, segments: [list] };
}
