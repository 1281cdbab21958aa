// Random edits of notes and pages, shared or not.
import { makeBlock } from '@/model/notes/makeBlock';
import type { Block, ListItem, Page, Segment, SegmentKind, SegmentOf } from '@/model/records';
import { convertLists } from '@/model/rows/listTools';
import { mayChangeNote, shareAccess } from '@/sharing/shareAccess';
import type { Dice } from '../dice.ts';
import type { Sharer } from './sharer.ts';

const DAYS = ['2026-03-02', '2026-03-03'];

export type Writer = {
  readonly device: Sharer;
  readonly dice: Dice;
  /** Returns a unique word. */
  readonly newWord: () => string;
  /** Records that this person has deleted the words in a value. */
  readonly remove: (value: unknown) => void;
};

const row = (word: string): ListItem => ({
  id: `row${word.slice(1, -1)}`,
  text: word,
  done: false,
});
const newName = ({ dice }: Writer) => `Name ${dice.below(100)}`;

function pickNote({ device, dice }: Writer, isWanted: (block: Block) => boolean = () => true) {
  const { data } = device.notes();
  const mayChange = ({ id }: Block) => mayChangeNote(data, id);
  return dice.pick(Object.values(data.blocks).filter(mayChange).filter(isWanted));
}

function pickPage({ device, dice }: Writer): Page | undefined {
  const pages = Object.values(device.notes().data.pages);
  return dice.pick(pages.filter(({ shared }) => shareAccess(shared) === 'full'));
}

export function writeNote(writer: Writer) {
  const { device, dice, newWord } = writer;
  const { addBlock, addPageBlock, createPage } = device.notes();
  const made = makeBlock('text', dice.pick(DAYS) as string);
  const { id } = made;
  const segments: Segment[] = [
    { id: `${id}t`, type: 'text', text: newWord() },
    { id: `${id}l`, type: 'checklist', items: [row(newWord())] },
    { id: `${id}c`, type: 'tally', items: [{ id: `${id}lap`, text: 'Laps', count: 0 }] },
  ];
  const note = { ...made, title: 'A note', segments } as Block;
  const place = dice.below(4);
  if (place < 2) return addBlock(note, 0);
  const page = place === 2 ? undefined : pickPage(writer);
  addPageBlock(page?.id ?? createPage('A page'), note, 0);
}

/** Changes a random segment of a type. */
function editSegment<Kind extends SegmentKind>(
  writer: Writer,
  type: Kind,
  change: (segment: SegmentOf<Kind>) => Segment,
) {
  const isWanted = (segment: Segment) => segment.type === type;
  const block = pickNote(writer, ({ segments }) => segments.some(isWanted));
  const chosen = writer.dice.pick(block?.segments.filter(isWanted) ?? []);
  if (!block || !chosen) return;
  writer.device.notes().setSegment(block.id, chosen.id, (segment) => change(segment as never));
}

type Items = readonly ListItem[];

/** Changes the rows of a random checklist. `chosen` is a random row of it. */
const editRows = (writer: Writer, change: (items: Items, chosen: ListItem) => Items) =>
  editSegment(writer, 'checklist', (list) => {
    const chosen = writer.dice.pick(list.items);
    return chosen ? { ...list, items: change(list.items, chosen) } : list;
  });

const replace = (items: Items, chosen: ListItem, change: Partial<ListItem>): Items =>
  items.map((item) => (item === chosen ? { ...item, ...change } : item));

/** The edits, each with its weight. */
const EDITS = {
  'rewords a text': [
    15,
    (writer) =>
      editSegment(writer, 'text', (segment) => {
        writer.remove(segment.text);
        return { ...segment, text: writer.newWord() };
      }),
  ],
  /** As Smart Format does with names and times when the user leaves a note. */
  'makes a text bold': [
    4,
    (writer) =>
      editSegment(writer, 'text', (segment) => ({
        ...segment,
        text: segment.text.replace(/^«\d+»$/, '**$&**'),
      })),
  ],
  'adds a row': [
    25,
    (writer) =>
      editSegment(writer, 'checklist', (list) => {
        const at = writer.dice.below(list.items.length + 1);
        return { ...list, items: list.items.toSpliced(at, 0, row(writer.newWord())) };
      }),
  ],
  'removes a row': [
    8,
    (writer) =>
      editRows(writer, (items, chosen) => {
        writer.remove(chosen.text);
        return items.filter((item) => item !== chosen);
      }),
  ],
  'rewords a row': [
    8,
    (writer) =>
      editRows(writer, (items, chosen) => {
        writer.remove(chosen.text);
        return replace(items, chosen, { text: writer.newWord() });
      }),
  ],
  'ticks a row': [
    25,
    (writer) => editRows(writer, (items, chosen) => replace(items, chosen, { done: !chosen.done })),
  ],
  'moves a row': [
    5,
    (writer) =>
      editRows(writer, (items, chosen) => {
        const others = items.filter((item) => item !== chosen);
        return others.toSpliced(writer.dice.below(items.length), 0, chosen);
      }),
  ],
  counts: [
    5,
    (writer) =>
      editSegment(writer, 'tally', (tally) => ({
        ...tally,
        items: tally.items.map((item) => ({ ...item, count: item.count + 1 })),
      })),
  ],
  'changes the list type': [
    2,
    (writer) => {
      const block = pickNote(writer);
      const kind = writer.dice.pick(['checklist', 'bullets', 'numbered'] as const);
      if (!block || !kind) return;
      writer.device.notes().setSegments(block.id, () => convertLists(block, kind).segments);
    },
  ],
  'names a note': [
    4,
    (writer) => {
      const block = pickNote(writer, ({ movedTo }) => !movedTo);
      if (block) writer.device.notes().setTitle(block.id, newName(writer));
    },
  ],
  'changes a page': [
    3,
    (writer) => {
      const page = pickPage(writer);
      const member = writer.dice.pick(['title', 'subtitle', 'emoji'] as const);
      if (!page || !member) return;
      writer.device.notes().updatePage(page.id, { [member]: newName(writer) });
    },
  ],
  'locks a page, or unlocks it': [
    3,
    (writer) => {
      const page = pickPage(writer);
      if (page) writer.device.notes().updatePage(page.id, { locked: !page.locked });
    },
  ],
  'sorts a page': [
    3,
    (writer) => {
      const page = pickPage(writer);
      const place = () => writer.dice.below(page?.blockIds.length ?? 0);
      if (page) writer.device.notes().movePageBlock(page.id, place(), place());
    },
  ],
  'moves a note to a page': [
    4,
    (writer) => {
      const block = pickNote(writer);
      const page = pickPage(writer);
      if (block && page) writer.device.notes().moveNoteToPage(block.id, { pageId: page.id });
    },
  ],
} as const satisfies Record<string, readonly [number, (writer: Writer) => unknown]>;

const WEIGHTS = Object.values(EDITS).map(([weight, run]) => [run, weight] as const);

export function edit(writer: Writer) {
  if (!pickNote(writer)) return writeNote(writer);
  writer.dice.pickWeighted(WEIGHTS)?.(writer);
}
