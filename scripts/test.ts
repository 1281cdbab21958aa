// Runs all checks and tests.
import { buildWeb } from './lib/buildWeb.ts';
import { runChecks, STATIC, UNIT_TESTS } from './lib/checks.ts';

const TORTURE = { name: 'No note is lost', line: ['vitest', 'run', '--project=torture'] };
const BROWSER = { name: 'Browser tests', line: ['playwright', 'test'] };
const ANDROID = { name: 'Start from the Android files', line: ['jest', '--ci'] };

// Everything runs in parallel. The browser tests begin when the build is done. If it fails, they build again
// themselves, and report the error.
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
