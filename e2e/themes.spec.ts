import { EMPTY_DATA } from '@/model/kinds';
import { sampleData } from '@/model/pages/sampleData';
import { aNote } from '@/testing/notes';
import { THEMES } from '@/theme/catalogue/themes';
import { momentIn } from '../scripts/lib/application';
import { faintIn } from './support/faultsOf';
import { expect, test } from './support/test';

const TODAY = '2026-03-02';
const NOW = `${TODAY}T10:20`;
const samples = sampleData(EMPTY_DATA, TODAY, momentIn(NOW).getTime());
const [page = ''] = Object.keys(samples.pages);

/** The kinds of segments that the samples lack. */
const more = aNote('more', {
  dayKey: TODAY,
  title: 'More',
  segments: [
    { id: 'heading', type: 'heading', level: 1, text: 'Camping' },
    { id: 'callout', type: 'callout', text: 'Bring **water**, and `4711` for the gate' },
    { id: 'quote', type: 'quote', text: 'It never rains there', who: 'Ben' },
    { id: 'toggle', type: 'toggle', title: 'Food', text: '' },
    { id: 'link', type: 'link', url: 'https://example.com' },
    {
      id: 'columns',
      type: 'columns',
      left: { title: 'For', items: [{ id: 'for', text: 'Cheap' }] },
      right: { title: 'Against', items: [{ id: 'against', text: 'Midges' }] },
    },
    { id: 'table', type: 'table', items: [{ id: 'head', cells: ['Who', 'Tent'] }] },
    { id: 'text', type: 'text', text: '==Soon==, see https://example.com' },
  ],
});
const notes = {
  ...samples,
  blocks: { ...samples.blocks, more },
  days: { ...samples.days, [TODAY]: ['more', ...(samples.days[TODAY] ?? [])] },
};

const GROUPS = 4;

for (let group = 0; group < GROUPS; group += 1) {
  test(`text has enough contrast in every theme, part ${group + 1}`, async ({ open }) => {
    const route = `/gallery?sheet=wardrobe&kind=page&id=${page}`;
    const screen = await open({ now: NOW, notes, route, testers: true });
    // The contrast is only checked within the viewport.
    await screen.setViewportSize({ width: 5 * 390, height: 3400 });
    await screen.getByRole('heading', { name: 'Share this page' }).waitFor();
    const faint: Record<string, readonly string[]> = {};
    for (const { name } of THEMES.filter((_, index) => index % GROUPS === group)) {
      await screen.getByRole('button', { name: `Wear ${name}`, exact: true }).click();
      for (const colorScheme of ['light', 'dark'] as const) {
        await screen.emulateMedia({ colorScheme });
        const found = await faintIn(screen, '#worn');
        if (found.length > 0) faint[`${name}, ${colorScheme}`] = found;
      }
    }
    expect(faint).toEqual({});
  });
}
