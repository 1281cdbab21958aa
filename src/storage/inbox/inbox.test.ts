import { beforeEach, expect, it, vi } from 'vitest';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { flushSaves } from '../persistence';
import { keyLegacy, type Parsed, withoutKeys } from './planInbox';
import { storeInbox } from './storeInbox';

vi.mock('../persistence', () => ({ flushSaves: vi.fn(async () => {}) }));

const remembered = () => useNotes.getState().settings.inboxApplied.widget;
const entry = (key: string, body: unknown = key) => ({ key, body });

/** An inbox with a log. Entries with the body 'skip' or 'keep' get that result, all others are applied. */
function makeInbox(entries: unknown[]) {
  const log: string[] = [];
  const inbox = { entries };
  const drain = storeInbox<unknown>(
    'widget',
    {
      peek: () => inbox.entries,
      ack: (keys) => {
        log.push(`ack ${keys}`);
        inbox.entries = withoutKeys(inbox.entries, keys);
      },
    },
    (body): Parsed<unknown> => (body === 'skip' || body === 'keep' ? body : { value: body }),
    (values) => log.push(`apply ${values}`),
  );
  return { inbox, drain, log };
}

beforeEach(() => {
  useNotes.setState({ ...START_STATE });
  vi.mocked(flushSaves).mockReset().mockResolvedValue();
});

it('applies each entry once and acknowledges it once that is saved', async () => {
  const waiting = [entry('a'), entry('a', 'again'), entry('b', 'skip'), entry('c', 'keep')];
  const { inbox, drain, log } = makeInbox([...waiting, entry(''), null, entry('d')]);
  vi.mocked(flushSaves).mockImplementation(async () => {
    expect(remembered()).toEqual(['a', 'd']);
    log.push('save');
  });
  expect(await drain()).toBe('acked');
  expect(log).toEqual(['apply a,d', 'save', 'ack a,b,d']);

  inbox.entries = [entry('c', 'keep')];
  expect(await drain()).toBe('empty');
  expect(remembered()).toEqual([]);
});

it('only acknowledges what was applied before a crash or a failed save', async () => {
  const { drain, log } = makeInbox([entry('a')]);
  vi.mocked(flushSaves).mockRejectedValueOnce(new Error('disk full'));
  expect(await drain()).toBe('unsaved');
  expect(await drain()).toBe('acked');
  expect(log).toEqual(['apply a', 'ack a']);
});

it('runs once for simultaneous calls, and once more for entries added meanwhile', async () => {
  const { inbox, drain, log } = makeInbox([entry('a')]);
  let saved = () => {};
  vi.mocked(flushSaves).mockImplementationOnce(
    () =>
      new Promise((resolve) => {
        saved = resolve;
      }),
  );
  const first = drain();
  inbox.entries = [...inbox.entries, entry('b')];
  const calls = [first, drain(), drain()];
  await vi.waitFor(() => expect(flushSaves).toHaveBeenCalled());
  saved();
  expect(await Promise.all(calls)).toEqual(['acked', 'acked', 'acked']);
  expect(log).toEqual(['apply a', 'ack a', 'apply b', 'ack b']);
  expect(flushSaves).toHaveBeenCalledTimes(2);
});

it('says when an inbox can’t be read', async () => {
  const drain = storeInbox(
    'watch',
    {
      peek: () => {
        throw new Error();
      },
      ack: () => {},
    },
    () => 'skip',
    () => {},
  );
  expect(await drain()).toBe('unreadable');
});

it('adds keys to entries of earlier versions', () => {
  const makeKey = () => 'new';
  expect(keyLegacy([{ key: 'a' }, { item: 1 }], makeKey)).toEqual({
    list: [{ key: 'a' }, { item: 1, key: 'new' }],
    changed: true,
  });
  expect(keyLegacy([{ key: 'a' }], makeKey)?.changed).toBe(false);
  expect([keyLegacy({}, makeKey), keyLegacy([1], makeKey)]).toEqual([null, null]);
});
