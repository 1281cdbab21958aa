import { isSame } from '@/model/isSame';
import { looseEnds, looseEndsId } from '@/model/notes/looseEnds';
import { makeBlock } from '@/model/notes/makeBlock';
import type { BlockSnapshot } from '@/model/notes/noteOperations';
import type { Block, ListItem, ListSegment, Page, Segment } from '@/model/records';
import { convertLists } from '@/model/rows/listTools';
import { addDays, todayKey } from '@/model/time/dayKey';
import type { Dice } from '../dice.ts';
import type { Device } from './device.ts';
import { type Ledger, type Removal, valuesIn, wordsIn } from './ledger.ts';
import { world } from './world.ts';

const DAYS = ['2026-03-02', '2026-03-03'];
/** Days from here on are unique: each is used for one note or page. */
const FAR_AWAY = '2030-01-01';

/** The application offers Undo for some seconds only. Here it is longer, since a step takes up to 20 seconds. */
const UNDO_MS = 60_000;

export type Undo = { readonly offeredAt: number; readonly run: () => void };

export type Person = {
  readonly device: Device;
  readonly index: number;
  readonly ledger: Ledger;
  readonly dice: Dice;
  /** What can be undone on this device. */
  readonly undos: Undo[];
};

export const thingsOf = (block: Block) => [block.id, ...wordsIn(block.segments)];
/** The store of this person's device. */
const notesOf = ({ device }: Person) => device.notes();

const pickNote = ({ device, dice }: Person, isWanted: (block: Block) => boolean = () => true) =>
  dice.pick(Object.values(device.notes().data.blocks).filter(isWanted));

const pickPage = ({ device, dice }: Person): Page | undefined =>
  dice.pick(Object.values(device.notes().data.pages));

const offerUndo = (person: Person, run: () => void) =>
  person.undos.push({ offeredAt: world.time, run });

/** Does something as this person, and tells the ledger what they changed. */
export function act(person: Person, deed: keyof typeof DEEDS): void {
  const { ledger } = person;
  const before = notesOf(person).data;
  const count = ledger.count();
  DEEDS[deed][1](person);
  // A deed that writes a new word can't be undone by another one. But a moved note may be moved back.
  const isLasting = ledger.count() > count && deed !== 'moves a note';
  const { blocks, pages } = notesOf(person).data;
  for (const id of Object.keys({ ...blocks, ...pages })) {
    if (!before.blocks[id] && !before.pages[id]) ledger.change(id, person.index);
  }
  for (const block of Object.values(before.blocks)) {
    const after = blocks[block.id];
    const isChanged = after && !isSame({ ...after, updatedAt: 0 }, { ...block, updatedAt: 0 });
    if (after && after !== block) ledger.change(block.id, person.index);
    if (isChanged) ledger.touch(thingsOf(block), 'note', isLasting);
  }
  for (const page of Object.values(before.pages)) {
    const after = pages[page.id];
    if (!after || after === page) continue;
    ledger.change(page.id, person.index);
    const { blockIds, updatedAt } = page;
    if (isSame({ ...after, blockIds, updatedAt }, page)) ledger.loosen(page.id);
    else ledger.touch([page.id], 'note', isLasting);
  }
}

const isList = (segment: Segment): segment is ListSegment =>
  'items' in segment && ['checklist', 'bullets', 'numbered'].includes(segment.type);
const isNoStub = ({ movedTo }: Block) => !movedTo;
const hasList = ({ segments }: Block) =>
  segments.some((one) => isList(one) && one.items.length > 0);

function editList(
  person: Person,
  edit: (list: ListSegment, chosen: ListItem, block: Block) => readonly ListItem[],
) {
  const block = pickNote(person, hasList);
  const list = person.dice.pick(
    (block?.segments ?? []).filter((one) => isList(one) && one.items.length > 0),
  ) as ListSegment | undefined;
  const chosen = person.dice.pick(list?.items ?? []);
  if (!block || !list || !chosen) return;
  const items = edit(list, chosen, block);
  if (isSame(items, list.items)) return;
  notesOf(person).setSegment(block.id, list.id, (segment) => ({ ...segment, items }) as Segment);
}

const changeItem = (items: readonly ListItem[], chosen: ListItem, change: Partial<ListItem>) =>
  items.map((item) => (item === chosen ? { ...item, ...change } : item));

function moveOne<T>(list: readonly T[], { below }: Dice): readonly T[] {
  const rest = [...list];
  const [moved] = rest.splice(below(rest.length), 1);
  rest.splice(below(rest.length + 1), 0, moved as T);
  return rest;
}

export function removeNote(person: Person, block: Block): Removal {
  const { ledger, index } = person;
  ledger.move(block.id);
  ledger.resetNote(block, index);
  return ledger.remove(thingsOf(block), 'note', block.id, index);
}

function newRow({ ledger }: Person, noteId: string, isOpen = true): ListItem {
  const text = ledger.word(noteId);
  return { id: `row${text.slice(1, -1)}`, text, ...(isOpen && { done: false }) };
}

const newName = ({ ledger }: Person) => `Name ${ledger.next()}`;

function writeNote(person: Person) {
  const { ledger, dice } = person;
  const made = makeBlock('text', dice.pick(DAYS) as string);
  const segments: Segment[] = [];
  if (dice.below(3) > 0)
    segments.push({ id: `${made.id}t`, type: 'text', text: ledger.word(made.id) });
  if (dice.below(3) > 0) {
    const items = Array.from({ length: 1 + dice.below(3) }, () => newRow(person, made.id));
    segments.push({ id: `${made.id}l`, type: 'checklist', items });
  }
  const page = dice.below(4) === 0 ? pickPage(person) : undefined;
  const note: Block = { ...made, title: newName(person), segments };
  ledger.add(made.id, { blocks: { [made.id]: note } }, person.index);
  if (page) notesOf(person).addPageBlock(page.id, note, dice.below(3));
  else notesOf(person).addBlock(note, dice.below(3));
}

function rewordText(person: Person) {
  const { ledger } = person;
  const block = pickNote(person, ({ segments }) => segments.some(({ type }) => type === 'text'));
  if (!block) return;
  const text = block.segments.find((segment) => segment.type === 'text');
  if (!text) return;
  ledger.replace(wordsIn(text.text), block.id, person.index);
  const word = ledger.word(block.id);
  notesOf(person).setSegment(
    block.id,
    text.id,
    (segment) => ({ ...segment, text: word }) as Segment,
  );
}

/** Lines as people type them. When they leave the note, Smart Format makes lists or bold words of some. */
const LINES: readonly ((word: string) => string)[] = [
  (word) => word,
  (word) => `- ${word}`,
  (word) => `milk ${word}`,
  (word) => `9am ${word}`,
  (word) => `Call ${word} at 3pm.`,
];

function writeLines(person: Person) {
  const { ledger, dice, index } = person;
  const block = pickNote(person, ({ segments }) => segments.some(({ type }) => type === 'text'));
  const text = block?.segments.find((segment) => segment.type === 'text');
  const lineOf = dice.pick(LINES);
  if (!block || !text || !lineOf) return;
  ledger.writeOn(wordsIn(text.text), block.id, index);
  const words = Array.from({ length: 1 + dice.below(3) }, () => ledger.word(block.id));
  ledger.writeOn(words, block.id, index);
  const lines = [text.text, ...words.map(lineOf)].join('\n');
  notesOf(person).setSegment(block.id, text.id, () => ({ ...text, text: lines }));
  const formatted = notesOf(person).finishEditing(block.id, [text.id]);
  offerUndo(person, () => {
    const now = notesOf(person).data.blocks[block.id];
    ledger.writeOn(wordsIn(now?.segments), block.id, index);
    notesOf(person).undoSmartFormat(formatted);
  });
}

/** As Smart Format does with times and names when the user leaves a note. */
function boldText(person: Person) {
  const isPlain = (one: Segment) => one.type === 'text' && !one.text.includes('*');
  const block = pickNote(person, ({ segments }) => segments.some(isPlain));
  const text = block?.segments.find(isPlain);
  if (!block || text?.type !== 'text') return;
  const bold = { ...text, text: `**${text.text}**` };
  notesOf(person).setSegment(block.id, text.id, () => bold);
}

const addRow = (person: Person) =>
  editList(person, ({ items, type }, _, { id }) =>
    items.toSpliced(
      person.dice.below(items.length + 1),
      0,
      newRow(person, id, type === 'checklist'),
    ),
  );

const rewordRow = (person: Person) =>
  editList(person, ({ items }, chosen, { id }) => {
    const { ledger, index } = person;
    ledger.replace(wordsIn(chosen.text), id, index);
    // If another person has reworded the row, too, it may have become two rows, one of which somebody has ticked.
    if (ledger.mayBeTwo(`tick of ${chosen.text} in ${id}`, id, index)) ledger.mayBe(chosen.text);
    ledger.move(chosen.text);
    const text = ledger.word(id);
    ledger.rename(`tick of ${chosen.text} in ${id}`, `tick of ${text} in ${id}`);
    return changeItem(items, chosen, { text });
  });

const removeRow = (person: Person) =>
  editList(person, ({ items }, chosen, block) => {
    person.ledger.remove(wordsIn(chosen.text), 'row', block.id, person.index);
    person.ledger.reset([`tick of ${chosen.text} in ${block.id}`], person.index);
    person.ledger.move(chosen.text);
    return items.filter((item) => item !== chosen);
  });

const tick = (person: Person) =>
  editList(person, ({ items, type }, chosen, { id }) => {
    if (type !== 'checklist') return items;
    person.ledger.touch(wordsIn(chosen.text), 'row', false, id);
    person.ledger.set(`tick of ${chosen.text} in ${id}`, !chosen.done, person.index);
    return changeItem(items, chosen, { done: !chosen.done });
  });

const sortRows = (person: Person) =>
  editList(person, ({ id, items }) => {
    const sorted = moveOne(items, person.dice);
    const texts = sorted.map((item) => item.text);
    if (!isSame(sorted, items)) person.ledger.set(`order in ${id}`, texts, person.index);
    return sorted;
  });

function retype(person: Person) {
  const block = pickNote(person, hasList);
  const kind = person.dice.pick(['checklist', 'bullets', 'numbered'] as const);
  if (!block || !kind) return;
  notesOf(person).setSegments(block.id, () => convertLists(block, kind).segments);
}

function rename(person: Person) {
  const { ledger, index } = person;
  const block = pickNote(person, isNoStub);
  if (!block) return;
  const title = newName(person);
  ledger.set(`title of ${block.id}`, title, index, block.title);
  notesOf(person).setTitle(block.id, title);
}

function pin(person: Person) {
  const block = pickNote(person, (one) => !one.pageId && !one.movedTo && !one.scheduleId);
  if (!block) return;
  person.ledger.set(`pin of ${block.id}`, !block.pinned, person.index);
  notesOf(person).togglePinned(block.id);
}

function moveToDay(person: Person) {
  const { ledger, dice, index } = person;
  const block = pickNote(person, (one) => !one.pageId && !one.standalone);
  if (!block) return;
  const day = dice.below(2) === 0 ? addDays(FAR_AWAY, ledger.next()) : (dice.pick(DAYS) as string);
  if (day === block.dayKey) return;
  const isOnlyHere = block.dayKey >= FAR_AWAY;
  ledger.moveToDay(block.id, block.dayKey, day, index);
  ledger.set(`place of ${block.id}`, day, index, isOnlyHere ? block.dayKey : undefined);
  const moved = notesOf(person).moveToDay(block.id, day);
  offerUndo(person, () => {
    resetPlace(person, block, day);
    if (moved) notesOf(person).undoMoveToDay(moved);
  });
}

/** Tells the ledger that a note returns to where it was: to its old place, even if others have changed the order since. */
function resetPlace({ ledger, index }: Person, block: Block, list: string) {
  ledger.move(block.id);
  ledger.resetNote(block, index);
  ledger.reset([`order in ${block.dayKey}`, `order in ${list}`], index);
}

function sortDay(person: Person) {
  const { dice, ledger, index } = person;
  const day = dice.pick(DAYS) as string;
  const ids = notesOf(person).data.days[day] ?? [];
  const [from, to] = [dice.below(ids.length), dice.below(ids.length)];
  if (from === to) return;
  notesOf(person).moveBlock(day, from, to);
  ledger.set(`order in ${day}`, notesOf(person).data.days[day], index);
}

function moveToPage(person: Person) {
  const { ledger, index } = person;
  const block = pickNote(person, (one) => !one.pageId && !one.movedTo && !one.standalone);
  const page = pickPage(person);
  if (!block || !page) return;
  const isOnlyHere = block.dayKey >= FAR_AWAY;
  const moved = notesOf(person).moveNoteToPage(block.id, { pageId: page.id });
  if (!moved) return;
  ledger.move(block.id);
  ledger.set(`place of ${block.id}`, page.id, index, isOnlyHere ? block.dayKey : undefined);
  offerUndo(person, () => {
    resetPlace(person, block, page.id);
    notesOf(person).undoMoveNote(moved);
  });
}

function sortPage(person: Person) {
  const { dice, ledger, index } = person;
  const page = pickPage(person);
  const count = page?.blockIds.length ?? 0;
  const [from, to] = [dice.below(count), dice.below(count)];
  if (!page || from === to) return;
  notesOf(person).movePageBlock(page.id, from, to);
  ledger.set(`order in ${page.id}`, notesOf(person).data.pages[page.id]?.blockIds, index);
}

function deleteNote(person: Person) {
  const block = person.dice.pick(Object.values(notesOf(person).data.blocks));
  if (!block) return;
  const removal = removeNote(person, block);
  const snapshot = notesOf(person).deleteBlock(block.id);
  if (snapshot) offerUndo(person, () => undoDeletion(person, snapshot, removal));
}

function undoDeletion(person: Person, snapshot: BlockSnapshot, removal: Removal) {
  const { block } = snapshot;
  if (notesOf(person).data.blocks[block.id]) return;
  person.ledger.restore(thingsOf(block), removal);
  resetPlace(person, block, block.pageId ?? block.dayKey);
  notesOf(person).restoreBlock(snapshot);
}

function undo({ undos }: Person) {
  const last = undos.pop();
  if (last && world.time <= last.offeredAt + UNDO_MS) last.run();
}

function makePage(person: Person) {
  const id = notesOf(person).createPage(newName(person));
  const { [id]: page } = notesOf(person).data.pages;
  if (page) person.ledger.add(id, { pages: { [id]: page } }, person.index);
}

function changePage(person: Person) {
  const { ledger, dice, index } = person;
  const page = pickPage(person);
  if (!page) return;
  const name = newName(person);
  const start = addDays(FAR_AWAY, ledger.next());
  const date = { start, showOnToday: false, liveActivity: false, remind: false };
  const change = dice.pick([
    { title: name },
    { subtitle: name },
    { locked: !page.locked },
    { folder: name, folders: [name] },
    { date },
    { emoji: name },
  ] as const) as Partial<Page>;
  const what = Object.keys(change)[0] as keyof Page;
  ledger.set(`${what} of ${page.id}`, change[what], index, page[what]);
  notesOf(person).updatePage(page.id, change);
}

/** Tells the ledger that a page is deleted, but not its notes. */
export function removePage({ ledger, index }: Person, page: Page): Removal {
  ledger.reset(valuesIn({ pages: { [page.id]: page } }).keys(), index);
  ledger.losePage(page.id);
  const removal = ledger.remove([page.id], 'note', page.id, index);
  // A page with a lock stays if another device has changed one of its notes.
  if (page.locked) ledger.loosen(page.id, true);
  return removal;
}

function deletePage(person: Person) {
  const { blocks } = notesOf(person).data;
  const page = pickPage(person);
  if (!page) return;
  removePage(person, page);
  for (const id of page.blockIds) if (blocks[id]) removeNote(person, blocks[id]);
  notesOf(person).deletePage(page.id);
}

function repeat(person: Person) {
  const block = pickNote(person, (one) => !one.pageId && !one.movedTo && !one.scheduleId);
  if (!block) return;
  // All copies of a repeating note contain the same words.
  person.ledger.copy(wordsIn(block.segments));
  notesOf(person).setSchedule(block.id, { days: [0, 1, 2, 3, 4, 5, 6] });
  // The note counts as the copy of its own day. But if this device's clock is years behind, others may forget that.
  const schedule = notesOf(person).settings.schedules.at(-1);
  person.ledger.mayBe(`sch-${schedule?.id}-${block.dayKey}`);
}

/** Other devices may make the same notes. */
function makeNotes(person: Person, make: () => void) {
  const before = notesOf(person).data.blocks;
  make();
  for (const block of Object.values(notesOf(person).data.blocks)) {
    if (!before[block.id])
      person.ledger.add(block.id, { blocks: { [block.id]: block } }, person.index);
  }
}

const makeCopies = (person: Person) =>
  makeNotes(person, () => notesOf(person).makeScheduledCopies(todayKey()));

function bringOpenItems(person: Person) {
  const { data, settings } = notesOf(person);
  const today = todayKey();
  const chosen = looseEnds(data, today, settings.looseEndsHandled).filter(({ blockId, text }) => {
    // Of an item that two people reworded, the second version is offered later. It may be the one that is on today.
    const brought = data.blocks[looseEndsId(blockId, today)];
    return !wordsIn(brought?.segments).includes(text) && person.dice.below(2) === 0;
  });
  person.ledger.copy(wordsIn(chosen.map(({ text }) => text)));
  makeNotes(person, () => notesOf(person).addLooseEnds(chosen));
}

/** What people do with notes, each with its weight. */
export const DEEDS = {
  'writes a note': [14, writeNote],
  'rewords a text': [10, rewordText],
  'writes lines': [10, writeLines],
  'makes a text bold': [5, boldText],
  'adds a row': [12, addRow],
  'rewords a row': [8, rewordRow],
  'removes a row': [5, removeRow],
  'ticks a row': [12, tick],
  'sorts rows': [5, sortRows],
  'changes the list type': [2, retype],
  'names a note': [6, rename],
  'pins a note': [2, pin],
  'moves a note': [6, moveToDay],
  'sorts a day': [4, sortDay],
  'moves a note to a page': [4, moveToPage],
  'sorts a page': [2, sortPage],
  'deletes a note': [4, deleteNote],
  'taps Undo': [8, undo],
  'makes a page': [3, makePage],
  'changes a page': [8, changePage],
  'deletes a page': [1, deletePage],
  'lets a note repeat': [1, repeat],
  'sees repeating notes': [3, makeCopies],
  'brings open items to today': [4, bringOpenItems],
} as const satisfies Record<string, readonly [number, (person: Person) => unknown]>;
