import { looseEnds } from '@/model/notes/looseEnds';
import { topOfTodayIds } from '@/model/notes/noteLists';
import { own } from '@/model/own';
import { makePage } from '@/model/pages/pages';
import type { Block, NoteData, Page, Segment } from '@/model/records';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { createPeople } from '@/people/createPeople';
import { createShareState } from '@/people/createShareState';
import type { ShareDevice } from '@/people/shareDevice';
import { useNotes } from '@/state/useNotes';
import { rowsFor } from '../lib/compare.ts';
import { manyNotes } from './storage.ts';

const CHARACTERS = 200;

/**
 * Types into one note after another while Today is on screen: each of its notes follows its own
 * record, and the lists above and below them follow all notes. Answers with the time of one character.
 */
function typeAmong(data: NoteData, ids = Object.values(data.days).at(-1) ?? []) {
  const today = Object.keys(data.days).at(-1) ?? '';
  const selectors = [
    ...ids.map((id) => (state: typeof data) => own(state.blocks, id)),
    topOfTodayIds,
    (state: typeof data) => looseEnds(state, today, []),
  ];
  return () => {
    useNotes.setState({ data, settings: DEFAULT_SETTINGS, hydrated: false });
    useNotes.setState({ hydrated: true });
    const stopSharing = createPeople(ALONE).startShareSync();
    const stop = useNotes.subscribe((notes) => {
      for (const select of selectors) select(notes.data);
    });
    const { setSegment } = useNotes.getState();
    const write = (segment: Segment): Segment =>
      segment.type === 'checklist'
        ? { ...segment, items: segment.items.map((item) => ({ ...item, text: `${item.text}x` })) }
        : segment;
    const start = performance.now();
    for (let typed = 0; typed < CHARACTERS; typed += 1) {
      const id = ids[Math.floor((typed * ids.length) / CHARACTERS)] ?? '';
      const segId = own(data.blocks, id)?.segments[0]?.id ?? '';
      setSegment(id, segId, write);
    }
    const took = performance.now() - start;
    stop();
    stopSharing();
    return took / CHARACTERS;
  };
}

/** Somebody who shares, and has no way to the server for the moment. */
const ALONE: ShareDevice = {
  notes: useNotes,
  share: createShareState(true),
  client: async () => null,
  reach: async () => null,
  lastUser: async () => null,
  forgetSignIn: async () => {},
  editing: () => null,
  focusedKey: () => null,
  onEditingEnd: () => () => {},
  onAppState: () => () => {},
  showToast: () => {},
};

const PAGES = 50;
const NOTES_ON_PAGE = 100;

/** The same notes, of which many stand on pages. */
function withPages(data: NoteData, isShared: boolean): NoteData {
  const blocks = { ...data.blocks };
  const ids = Object.keys(blocks).slice(0, PAGES * NOTES_ON_PAGE);
  const pages = Array.from({ length: PAGES }, (_, index): Page => {
    const blockIds = ids.slice(index * NOTES_ON_PAGE, (index + 1) * NOTES_ON_PAGE);
    const page = { ...makePage(`Page ${index}`, 1), blockIds };
    for (const id of blockIds) blocks[id] = { ...(blocks[id] as Block), pageId: page.id };
    const mark = { mine: true, role: 'owner', with: ['Bo'], version: 1, sent: '' } as const;
    return isShared ? { ...page, shared: { id: page.id, ...mark } } : page;
  });
  return { ...data, blocks, pages: Object.fromEntries(pages.map((page) => [page.id, page])) };
}

function prepare() {
  const notes = manyNotes(10_000);
  const [shared, unshared] = [withPages(notes, true), withPages(notes, false)];
  return { shared, unshared, close: () => {} };
}

export const storeRows = rowsFor(prepare, {
  'Type a character among 10,000 notes, against 100': () => ({
    ours: typeAmong(manyNotes(10_000)),
    peer: typeAmong(manyNotes(100)),
  }),
  'Type a character beside 50 shared pages, against 50 others': ({ shared, unshared }) => ({
    ours: typeAmong(shared),
    peer: typeAmong(unshared),
  }),
  'Type a character on a shared page, against another': ({ shared, unshared }) => ({
    ours: typeAmong(shared, Object.values(shared.pages)[0]?.blockIds),
    peer: typeAmong(unshared, Object.values(unshared.pages)[0]?.blockIds),
  }),
});
