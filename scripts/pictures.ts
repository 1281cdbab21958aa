// Takes the screenshots for the README: `npm run pictures`.
import { EMPTY_DATA } from '@/model/kinds';
import { sampleData } from '@/model/pages/sampleData';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { momentIn, newPhone, openApplication, type Start } from './lib/application.ts';
import { buildWeb } from './lib/buildWeb.ts';
import { launchChromium } from './lib/chromium.ts';
import { serveWeb } from './lib/serveWeb.ts';

const NOW = '2027-01-30T10:20';
const day = NOW.slice(0, 10);
const now = momentIn(NOW).getTime();
const TYPED = ['9:00 swimming lesson', '11:00 market, then pancakes', '14:00 football at the park'];

await buildWeb();
const served = await serveWeb({ sharing: () => ({ onMail: () => {} }) });
const browser = await launchChromium();

async function open(start: Omit<Start, 'address'>) {
  const whole = { ...served, now: NOW, ...start };
  return openApplication(await newPhone(browser, whole), whole);
}

const errands = aNote('errands', {
  dayKey: day,
  createdAt: now - 10 * 60_000,
  title: 'Errands',
  segments: [
    aChecklist('list', [
      '✓ Return the library books',
      'Pick up the parcel',
      'Dog food, the big bag',
    ]),
  ],
});
const writer = await open({ notes: noteData([errands]) });
await writer.keyboard.press('Control+Alt+n');
await writer.getByRole('textbox', { name: 'Note title' }).last().fill('Day out with the kids');
await writer.getByRole('textbox', { name: 'Note text' }).click();
await writer.keyboard.type(TYPED.join('\n'));
await writer.waitForTimeout(1000);
await writer.screenshot({ path: 'docs/typed.png' });
await writer.getByRole('button', { name: 'Done' }).click();
await writer.waitForTimeout(1500);
await writer.screenshot({ path: 'docs/today.png' });

const evening = await open({
  dark: true,
  notes: sampleData(EMPTY_DATA, day, now),
  settings: { theme: 'opal', gemsWon: ['opal'], crazyStyle: true },
});
await evening.waitForTimeout(12000);
await evening.screenshot({ path: 'docs/opal.png' });
await browser.close();
served.close();
