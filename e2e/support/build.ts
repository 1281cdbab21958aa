import { buildWeb } from '../../scripts/lib/buildWeb';

/** The tests run against what was built for them, or against a build of the sources as they are. */
export default async function build() {
  if (!process.env.VELLUMARY_WEB) await buildWeb();
}
