// Every check there is: whoever sees it pass can trust that the application works.
import { buildWeb } from './lib/buildWeb.ts';
import { runChecks, STATIC, UNIT_TESTS } from './lib/checks.ts';

const TORTURE = { name: 'No note is lost', line: ['vitest', 'run', '--project=torture'] };
const BROWSER = { name: 'Browser tests', line: ['playwright', 'test'] };
const ANDROID = { name: 'Start from the Android files', line: ['jest', '--ci'] };

// Everything runs side by side, and the browser tests join in as soon as there is something to test.
// What can't be built fails them: they try again and say why.
const others = runChecks([...STATIC, UNIT_TESTS, TORTURE, ANDROID]);
await buildWeb().catch(() => {});
const outcomes = [await runChecks([BROWSER]), await others];

const passed = outcomes.reduce((sum, outcome) => sum + outcome.passed, 0);
const failed = outcomes.flatMap((outcome) => outcome.failed);
console.log(`\n${passed} passed, ${failed.length} failed`);
if (failed.length > 0) {
  console.error(`Failed: ${failed.join(', ')}`);
  process.exitCode = 1;
}
