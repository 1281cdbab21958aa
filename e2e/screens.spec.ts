import { globSync } from 'node:fs';
import { EMPTY_DATA } from '@/model/kinds';
import { sampleData } from '@/model/pages/sampleData';
import { aPage } from '@/testing/notes';
import { momentIn } from '../scripts/lib/application';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';

const TODAY = '2026-03-02';
const NOW = `${TODAY}T10:20`;

const data = sampleData(EMPTY_DATA, TODAY, momentIn(NOW).getTime());
const [note = ''] = data.days[TODAY] ?? [];
const hasTimes = (id: string) => data.blocks[id]?.segments.some(({ type }) => type === 'timeline');
const planned = Object.values(data.pages).find(({ blockIds }) => blockIds.some(hasTimes));
if (!note || !planned) throw new Error('The samples hold a note for today and a page with a plan.');
const date = { start: TODAY, showOnToday: true, liveActivity: true, remind: false };
const safe = aPage('safe', {
  title: 'Safe',
  color: 'teal',
  tags: ['Home'],
  locked: true,
  pinned: true,
});
const pages = { ...data.pages, safe, [planned.id]: { ...planned, date } };
const notes = { ...data, pages };

/** The parameters that screens read: a page, a note, a folder, a shared text. */
const ABOUT = new URLSearchParams({
  id: planned.id,
  blockId: note,
  kind: 'page',
  name: 'Food',
  title: 'Letter',
  text: 'Hello',
});

/** These screens only redirect to another one, or are for development. */
const PASSED = ['import-open', 'settings/pick', 'settings/crazy-widgets', 'gallery'];

/** The addresses of all screens. A new screen is included as soon as it has a file. */
const SCREENS = globSync('src/app/**/*.tsx')
  .map((file) => file.replace(/^src\/app\/|\.tsx$/g, '').replace(/\([^/]*\)\/|\/?index$/g, ''))
  .filter((route) => !/(?:^|\/)[_+]/.test(route) && !PASSED.includes(route))
  .flatMap((route) => {
    if (route === 'page/[id]') return Object.keys(notes.pages).map((id) => `page/${id}`);
    if (route === 'share-card') return `${route}?id=${note}`;
    return `${route.replace('[name]', 'Food').replace('[date]', '2026-02-27')}?${ABOUT}`;
  })
  .sort();

/** The content of the screen in front, without those below it. */
const CONTENT = ':is(main, [role=dialog]):not([inert] *)';

const GROUPS = 4;

for (let group = 0; group < GROUPS; group += 1) {
  test(`no screen has accessibility faults, part ${group + 1}`, async ({ open }) => {
    const screen = await open({ now: NOW, notes });
    // The contrast is only checked within the viewport.
    await screen.setViewportSize({ width: 390, height: 2600 });
    const faults: Record<string, readonly string[]> = {};
    for (const route of SCREENS.filter((_, index) => index % GROUPS === group)) {
      await screen.goto(new URL(`/${route}`, screen.url()).href);
      await screen.locator(CONTENT).last().waitFor();
      for (const colorScheme of ['light', 'dark'] as const) {
        await screen.emulateMedia({ colorScheme });
        const found = await faultsOf(screen);
        if (found.length > 0) faults[`${route.split('?')[0]}, ${colorScheme}`] = found;
      }
    }
    expect(faults).toEqual({});
  });
}
