// What people write in the notes and pages that they may change.
import { makeBlock } from '@/model/notes/makeBlock';
import type { Block, ListItem, Page, Segment, SegmentKind, SegmentOf } from '@/model/records';
import { convertLists } from '@/model/rows/listTools';
import { mayChangeNote, shareAccess } from '@/sharing/shareAccess';
import type { Dice } from '../dice.ts';
import type { Sharer } from './sharer.ts';

const DAYS = ['2026-03-02', '2026-03-03'];

export type Writer = {
  readonly device: Sharer;
  readonly dice: Pick<Dice, 'below' | 'pick'>;
  /** A word that nobody had before. */
  readonly newWord: () => string;
  /** Somebody deletes these words. */
  readonly remove: (value: unknown) => void;
};

const row = (word: string) => ({ id: `row${word.slice(1, -1)}`, text: word, done: false });

const pickNote = ({ device, dice }: Writer, isWanted: (block: Block) => boolean = () => true) => {
  const { data } = device.notes();
  return dice.pick(
    Object.values(data.blocks).filter((block) => mayChangeNote(data, block.id) && isWanted(block)),
  );
};

const pickPage = ({ device, dice }: Writer): Page | undefined =>
  dice.pick(
    Object.values(device.notes().data.pages).filter(({ shared }) => shareAccess(shared) === 'full'),
  );

export function writeNote(writer: Writer) {
  const { device, dice, newWord } = writer;
  const { addBlock, addPageBlock, createPage } = device.notes();
  const made = makeBlock('text', dice.pick(DAYS) as string);
  const segments: Segment[] = [
    { id: `${made.id}t`, type: 'text', text: newWord() },
    { id: `${made.id}l`, type: 'checklist', items: [row(newWord())] },
    { id: `${made.id}c`, type: 'tally', items: [{ id: `${made.id}lap`, text: 'Laps', count: 0 }] },
  ];
  const note = { ...made, title: 'A note', segments } as Block;
  const kind = dice.below(4);
  if (kind < 2) return addBlock(note, 0);
  const pageId = (kind === 3 && pickPage(writer)?.id) || createPage('A page');
  addPageBlock(pageId, note, 0);
}

function editSegment<Kind extends SegmentKind>(
  writer: Writer,
  type: Kind,
  change: (segment: SegmentOf<Kind>) => Segment,
) {
  const block = pickNote(writer, ({ segments }) => segments.some((one) => one.type === type));
  const chosen = writer.dice.pick(block?.segments.filter((one) => one.type === type) ?? []);
  if (!block || !chosen) return;
  writer.device.notes().setSegment(block.id, chosen.id, (segment) => change(segment as never));
}

type Items = readonly ListItem[];
const editRow = (writer: Writer, change: (items: Items, chosen: ListItem) => Items) =>
  editSegment(writer, 'checklist', (list) => {
    const chosen = writer.dice.pick(list.items);
    return chosen ? { ...list, items: change(list.items, chosen) } : list;
  });

function moveOne<T>(list: readonly T[], { below }: Writer['dice']): readonly T[] {
  const from = below(list.length);
  return list.toSpliced(from, 1).toSpliced(below(list.length), 0, list[from] as T);
}

/** Each with how often it happens. */
const EDITS: readonly (readonly [number, (writer: Writer) => unknown])[] = [
  [
    10,
    (writer) =>
      editSegment(writer, 'text', (segment) => {
        writer.remove(segment.text);
        return { ...segment, text: writer.newWord() };
      }),
  ],
  // Somebody writes on.
  [
    10,
    (writer) =>
      editSegment(writer, 'text', (segment) => ({
        ...segment,
        text: `${segment.text}${writer.dice.pick([' ', '. ', '\n'])}${writer.newWord()}`,
      })),
  ],
  // As leaving a note does to times and names.
  [
    4,
    (writer) =>
      editSegment(writer, 'text', (segment) => ({
        ...segment,
        text: segment.text.replace(/^«\d+»/, '**$&**'),
      })),
  ],
  [
    5,
    (writer) =>
      editRow(writer, (items, chosen) => {
        writer.remove(chosen.text);
        return items.filter((item) => item !== chosen);
      }),
  ],
  [
    5,
    (writer) =>
      editRow(writer, (items, chosen) => {
        writer.remove(chosen.text);
        const text = writer.newWord();
        return items.map((item) => (item === chosen ? { ...item, text } : item));
      }),
  ],
  [
    15,
    (writer) =>
      editRow(writer, (items, chosen) =>
        items.map((item) => (item === chosen ? { ...item, done: !item.done } : item)),
      ),
  ],
  [
    15,
    (writer) =>
      editSegment(writer, 'checklist', (list) => {
        const at = writer.dice.below(list.items.length + 1);
        return { ...list, items: list.items.toSpliced(at, 0, row(writer.newWord())) };
      }),
  ],
  [5, (writer) => editRow(writer, (items) => moveOne(items, writer.dice))],
  [
    5,
    (writer) =>
      editSegment(writer, 'tally', (tally) => ({
        ...tally,
        items: tally.items.map((item) => ({ ...item, count: item.count + 1 })),
      })),
  ],
  [
    2,
    (writer) => {
      const block = pickNote(writer);
      const kind = writer.dice.pick(['checklist', 'bullets', 'numbered'] as const);
      if (!block || !kind) return;
      writer.device.notes().setSegments(block.id, () => convertLists(block, kind).segments);
    },
  ],
  [
    4,
    (writer) => {
      const block = pickNote(writer, ({ movedTo }) => !movedTo);
      if (block) writer.device.notes().setTitle(block.id, `Name ${writer.dice.below(100)}`);
    },
  ],
  [
    3,
    (writer) => {
      const page = pickPage(writer);
      const name = `Name ${writer.dice.below(100)}`;
      const change = writer.dice.pick([{ title: name }, { subtitle: name }, { emoji: name }]);
      if (page && change) writer.device.notes().updatePage(page.id, change);
    },
  ],
  [
    3,
    (writer) => {
      const { id, blockIds = [] } = pickPage(writer) ?? {};
      const { below } = writer.dice;
      if (id)
        writer.device.notes().movePageBlock(id, below(blockIds.length), below(blockIds.length));
    },
  ],
  [
    4,
    (writer) => {
      const block = pickNote(writer, (one) => !one.pageId && !one.movedTo);
      const page = pickPage(writer);
      if (block && page) writer.device.notes().moveNoteToPage(block.id, { pageId: page.id });
    },
  ],
];
const ALL = EDITS.reduce((sum, [often]) => sum + often, 0);

export function edit(writer: Writer) {
  if (!pickNote(writer)) return writeNote(writer);
  let left = writer.dice.below(ALL);
  const found = EDITS.find(([often]) => {
    left -= often;
    return left < 0;
  });
  found?.[1](writer);
}
