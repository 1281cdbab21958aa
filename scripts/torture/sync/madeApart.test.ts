import { expect, it, onTestFinished } from 'vitest';
import { looseEnds, looseEndsId } from '@/model/notes/looseEnds';
import type { Segment } from '@/model/records';
import { convertLists } from '@/model/rows/listTools';
import { todayKey } from '@/model/time/dayKey';
import { backupText } from '@/testing/backupText';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import type { Device } from './device';
import { connect, household, sync } from './household';
import { restoreOn } from './restoreOn';
import { passTime, takeWorldTime } from './world';

const home = household();
const DAY_MS = 24 * 60 * 60 * 1000;

const START = noteData(
  [
    aNote('list', { title: 'List', segments: [aChecklist('l', ['Milk', 'Bread'])] }),
    aNote('text', { title: 'Text', segments: [{ id: 't', type: 'text', text: 'Rain' }] }),
  ],
  [aPage('page', { title: 'Trip' })],
);
const BACKUP = backupText({ data: START, exportedAt: 2, settings: {} });

const rowsIn = (segment: Segment): string[] => {
  if (segment.type === 'text') return [segment.text];
  if (segment.type === 'link') return [`${segment.url} ${segment.title ?? ''}`.trim()];
  if (segment.type === 'location') return [segment.address];
  if (segment.type === 'timeline')
    return segment.items.map(({ label, text }) => `${label} ${text}`);
  if (segment.type === 'sketch') return [`${segment.strokes.length} strokes`];
  if (segment.type !== 'checklist' && segment.type !== 'bullets') return [];
  return segment.items.map(({ text, done }) => (done ? `✓ ${text}` : text));
};
/** Everything on a device, one line for each page and note. */
const seenOn = (device: Device) => {
  const { blocks, pages } = device.notes().data;
  return [
    ...Object.values(pages).map(
      ({ title, folder, locked, blockIds }) =>
        `${[title, folder, locked && 'locked'].filter(Boolean).join(', ')} (${blockIds.length})`,
    ),
    ...Object.values(blocks).map(
      ({ title, segments }) => `${title}: ${segments.flatMap(rowsIn).join(', ')}`,
    ),
  ].sort();
};

const reword = (device: Device, text: string) =>
  device.notes().setSegment('text', 't', (segment) => ({ ...segment, text }) as Segment);
const setRows = (device: Device, ...rows: readonly string[]) =>
  device.notes().setSegment('list', 'l', (segment) => {
    const { items } = aChecklist('l', rows);
    return { ...segment, items } as Segment;
  });

const tick = (device: Device, noteId: string, row: number) =>
  device.notes().setSegments(noteId, (segments) =>
    segments.map((segment) => {
      if (segment.type !== 'checklist') return segment;
      const items = segment.items.map((item, at) => (at === row ? { ...item, done: true } : item));
      return { ...segment, items };
    }),
  );

/** Calls `act` during the next upload, before the cloud gets it. */
const whileUploading = (act: () => unknown) =>
  new Promise<void>((resolve) => {
    home.cloud.misbehave((request) => {
      if (request !== 'PATCH' && request !== 'POST') return null;
      home.cloud.misbehave(() => null);
      void Promise.resolve(act()).then(() => resolve());
      return null;
    });
  });

type Case = readonly [
  what: string,
  happens: (phone: Device, tablet: Device) => Promise<Device | undefined>,
  seen: readonly string[],
];
const CASES: readonly Case[] = [
  [
    'a page that was locked and renamed here, and got a note there',
    async (phone, tablet) => {
      phone.notes().updatePage('page', { title: 'Rome', folder: 'Italy', locked: true });
      await sync(phone);
      tablet.notes().addPageBlock('page', aNote('new', { title: 'New' }));
    },
    ['List: Milk, Bread', 'New: ', 'Rome, Italy, locked (1)', 'Text: Rain'],
  ],
  [
    'a list that was written in while the other device sent its title',
    async (phone, tablet) => {
      setRows(tablet, 'Oat milk', '✓ Bread');
      const meanwhile = whileUploading(() => {
        phone.notes().setTitle('list', 'Saturday');
        return sync(phone);
      });
      await sync(tablet);
      await meanwhile;
    },
    ['Saturday: Oat milk, ✓ Bread', 'Text: Rain', 'Trip (0)'],
  ],
  [
    'what was removed and reworded on a device that ended while it sent that',
    async (phone, tablet) => {
      setRows(phone, 'Milk');
      reword(phone, 'Sun');
      const ended = whileUploading(() => phone.kill());
      void sync(phone);
      await ended;
      tablet.notes().setTitle('list', 'Saturday');
      await sync(tablet);
      return home.begin('phone');
    },
    ['Saturday: Milk', 'Text: Sun', 'Trip (0)'],
  ],
  [
    'a note whose deletion was undone while another device slept',
    async (phone, tablet) => {
      reword(tablet, 'Sun');
      const undo = phone.notes().deleteBlock('text');
      await sync(phone);
      if (undo) phone.notes().restoreBlock(undo);
      await sync(phone);
    },
    ['List: Milk, Bread', 'Text: Sun', 'Trip (0)'],
  ],
  [
    'a list that became another kind here, and longer there',
    async (phone, tablet) => {
      phone.notes().setSegments('list', () => {
        const { list } = phone.notes().data.blocks;
        return list ? convertLists(list, 'bullets').segments : [];
      });
      setRows(tablet, 'Milk', 'Bread', 'Salt');
    },
    ['List: Milk, Bread, Salt', 'Text: Rain', 'Trip (0)'],
  ],
  [
    'a list from which a row was removed here, and that became a checklist there',
    async (phone, tablet) => {
      const retype = (device: Device, kind: 'bullets' | 'checklist') =>
        device.notes().setSegments('list', () => {
          const { list } = device.notes().data.blocks;
          return list ? convertLists(list, kind).segments : [];
        });
      retype(phone, 'bullets');
      for (const device of [phone, tablet]) await sync(device);
      setRows(phone, 'Milk');
      retype(tablet, 'checklist');
    },
    ['List: Milk', 'Text: Rain', 'Trip (0)'],
  ],
  [
    'a list in which leaving it made a time bold, and that was ticked there',
    async (phone, tablet) => {
      setRows(phone, 'Milk', 'Bread at 3pm');
      phone.notes().finishEditing('list', ['l']);
      tick(tablet, 'list', 0);
    },
    ['List: ✓ Milk, Bread at **3pm**', 'Text: Rain', 'Trip (0)'],
  ],
  [
    'a row in which leaving it made a time bold, and that was rewritten or removed there',
    async (phone, tablet) => {
      setRows(phone, 'Milk at 2pm', 'Bread at 3pm', 'Salt');
      for (const device of [phone, tablet]) await sync(device);
      phone.notes().finishEditing('list', ['l']);
      setRows(tablet, 'Milk at 4pm');
    },
    ['List: Milk at 4pm', 'Text: Rain', 'Trip (0)'],
  ],
  [
    'a text that became a plan on both when they left it',
    async (phone, tablet) => {
      reword(phone, '18:00 Dinner\n20:00 Film');
      for (const device of [phone, tablet]) await sync(device);
      for (const device of [phone, tablet]) device.notes().finishEditing('text', ['t']);
    },
    ['List: Milk, Bread', 'Text: 18:00 Dinner, 20:00 Film', 'Trip (0)'],
  ],
  [
    'an address, a link and a drawing that both changed',
    async (phone, tablet) => {
      const set = (device: Device, place: string, ...strokes: readonly number[]) =>
        device.notes().setSegments('text', () => [
          { id: 'a', type: 'location', name: '', address: place },
          { id: 'b', type: 'link', url: `${place}.example` },
          {
            ...{ id: 'c', type: 'sketch', aspect: 1 },
            strokes: strokes.map((x) => ({ ink: 'blue', width: 4, points: [x, x, x, 9] })),
          },
        ]);
      set(phone, 'Rome', 1);
      for (const device of [phone, tablet]) await sync(device);
      set(phone, 'Bonn', 1, 2);
      set(tablet, 'Oslo', 1, 3, 4);
    },
    ['List: Milk, Bread', 'Text: Oslo, Bonn, Oslo.example, Bonn.example, 4 strokes', 'Trip (0)'],
  ],
  [
    'a link whose title was found here, and that became another there',
    async (phone, tablet) => {
      const link = (url: string, title?: string) => [
        { id: 'b', type: 'link', url, ...(title && { title }) } as const,
      ];
      phone.notes().setSegments('text', () => link('rome.example'));
      for (const device of [phone, tablet]) await sync(device);
      phone.notes().setSegments('text', () => link('rome.example', 'Rome'));
      tablet.notes().setSegments('text', () => link('oslo.example'));
    },
    ['List: Milk, Bread', 'Text: oslo.example', 'Trip (0)'],
  ],
  [
    'a repeating note that both ticked, each in a copy of its own',
    async (phone, tablet) => {
      phone.notes().setSchedule('list', { days: [0, 1, 2, 3, 4, 5, 6] });
      await sync(phone);
      await sync(tablet);
      for (const [row, device] of [phone, tablet].entries()) {
        device.notes().makeScheduledCopies('2026-03-04');
        const { days } = device.notes().data;
        tick(device, days['2026-03-04']?.[0] ?? '', row);
      }
    },
    ['List: Milk, Bread', 'List: ✓ Milk, ✓ Bread', 'Text: Rain', 'Trip (0)'],
  ],
  [
    'yesterday’s open items, which both brought to today, one with a clock that is behind',
    async (phone, tablet) => {
      passTime(DAY_MS);
      tablet.notes().togglePinned('text');
      await sync(tablet);
      await sync(phone);
      phone.clock.off = -60_000;
      const id = looseEndsId('list', todayKey());
      for (const device of [phone, tablet]) {
        device.run(() => {
          const { data, addLooseEnds } = device.notes();
          addLooseEnds(looseEnds(data, todayKey(), []));
        });
      }
      phone.run(() =>
        phone.notes().setSegments(id, ([list, ...others]) => {
          if (list?.type !== 'checklist') return others;
          const salt = { id: 'salt', text: 'Salt', done: false };
          return [{ ...list, items: [...list.items, salt] }, ...others];
        }),
      );
      tick(tablet, id, 0);
    },
    ['List: Milk, Bread', 'List: ✓ Milk, Bread, Salt', 'Text: Rain', 'Trip (0)'],
  ],
  [
    'what was deleted by a clock that is half a year behind',
    async (phone, tablet) => {
      phone.clock.off = -180 * DAY_MS;
      phone.run(() => phone.notes().deleteBlock('text'));
      await sync(phone);
      tablet.notes().setTitle('list', 'Saturday');
    },
    ['Saturday: Milk, Bread', 'Trip (0)'],
  ],
];

it.each(CASES)('syncs to both devices without duplicates: %s', async (_what, happens, seen) => {
  onTestFinished(takeWorldTime(Math.random));
  const [phone, tablet] = [await home.begin('phone'), await home.begin('tablet')];
  phone.set({ data: START });
  await connect(phone);
  await connect(tablet);
  const last = (await happens(phone, tablet)) ?? phone;
  for (const device of [last, tablet, last, tablet]) await sync(device);
  expect([seenOn(last), seenOn(tablet)]).toEqual([seen, seen]);
});

it('has no duplicates when two devices restore the same backup, and one is edited before it syncs', async () => {
  const [phone, tablet] = [await home.begin('phone'), await home.begin('tablet')];
  for (const device of [phone, tablet]) await restoreOn(device, await BACKUP);
  await connect(phone);
  reword(tablet, 'Heavy rain');
  setRows(tablet, 'Milk', '✓ Bread');
  await connect(tablet);
  await sync(phone);
  const seen = ['List: Milk, ✓ Bread', 'Text: Heavy rain', 'Trip (0)'];
  expect([seenOn(phone), seenOn(tablet)]).toEqual([seen, seen]);
});

it.each([
  ['everything', []],
  ['everything but a new note', ['New: ']],
])(
  'keeps what was written in a restored note when another device deletes %s before its first sync',
  async (_, left) => {
    onTestFinished(takeWorldTime(Math.random));
    const [phone, tablet] = [await home.begin('phone'), await home.begin('tablet')];
    phone.set({ data: START });
    await restoreOn(tablet, await BACKUP);
    reword(tablet, 'Heavy rain');
    await connect(tablet);
    passTime(1000);
    const { addBlock, deleteBlock, deletePage } = phone.notes();
    for (const id of ['list', 'text']) deleteBlock(id);
    deletePage('page');
    if (left.length > 0) addBlock(aNote('new', { title: 'New' }));
    await connect(phone);
    await sync(tablet);
    const seen = [...left, 'Text: Heavy rain'];
    expect([seenOn(phone), seenOn(tablet)]).toEqual([seen, seen]);
  },
);

it('keeps what is written while a restored backup is still being saved', async () => {
  onTestFinished(takeWorldTime(Math.random));
  const [phone, tablet] = [await home.begin('phone'), await home.begin('tablet')];
  tablet.set({ data: START });
  await connect(tablet);
  phone.holdAgain();
  const restored = restoreOn(phone, await BACKUP);
  while (!phone.notes().data.blocks.text) {
    phone.release();
    await new Promise(setImmediate);
  }
  phone.notes().updateSettings({ leftOpen: ['text', 't'] });
  reword(phone, 'Heavy rain');
  phone.releaseAll();
  await restored;
  passTime(1000);
  reword(tablet, 'Sun');
  await sync(tablet);
  await connect(phone);
  expect(seenOn(phone)).toContain('Text: Sun, Heavy rain');
});
