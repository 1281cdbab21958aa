import { buildWeb } from '../../scripts/lib/buildWeb';
import { findChromium } from '../../scripts/lib/chromium';

/** The tests run against what was built for them, or against a build of the sources as they are. */
export default async function build() {
  await findChromium(); // Where there is none, this says so once, and not every test.
  if (!process.env.VELLUMARY_WEB) await buildWeb();
}
