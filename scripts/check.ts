// Quick checks while working. They only run the unit tests of what changed, unlike `npm test`.
import { runChecks, STATIC, UNIT_TESTS, unitTestsSince } from './lib/checks.ts';
import { workBegan } from './lib/workBegan.ts';

const began = await workBegan();
const { failed } = await runChecks([...STATIC, began ? unitTestsSince(began) : UNIT_TESTS]);
if (failed.length > 0) process.exitCode = 1;
