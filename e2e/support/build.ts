import { buildWeb } from '../../scripts/lib/buildWeb';
import { findChromium } from '../../scripts/lib/chromium';

/** Playwright's global setup: builds the application, unless the caller has already done so. */
export default async function build() {
  await findChromium(); // Fails here once if there is no browser, instead of in every test.
  if (!process.env.VELLUMARY_WEB) await buildWeb();
}
