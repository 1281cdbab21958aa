import { newPhone } from '../../e2e/support/application.ts';
import type { Row } from '../lib/compare.ts';
import { openSites } from './browser.ts';

/** What a line of 1.6 Mbit/s brings in seven seconds. */
const FIRST_VISIT_KB = (7 * 1600) / 8;

/**
 * What must hold on a cheap phone and a slow line, beside the most that we allow. All of it is counted,
 * or measured in processor time, so that it holds on a busy machine.
 */
export async function goalRows() {
  const { ours: served, browser, close } = await openSites();

  async function firstVisit(): Promise<number> {
    const phone = await newPhone(browser);
    const page = await phone.newPage();
    const network = await phone.newCDPSession(page);
    let bytes = 0;
    network.on('Network.loadingFinished', ({ encodedDataLength }) => {
      bytes += encodedDataLength;
    });
    await network.send('Network.enable');
    await page.goto(served.address);
    await page.getByTestId('application').waitFor();
    await phone.close();
    return bytes / 1000;
  }

  const rows: Row[] = [
    {
      name: 'Kilobytes until the first screen, against what a slow line brings in 7 s',
      ours: firstVisit,
      peer: () => FIRST_VISIT_KB,
      pairs: 1,
    },
  ];
  return { rows, close };
}
