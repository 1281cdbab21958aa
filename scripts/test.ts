// Every check there is: whoever sees it pass can trust that the application works.
import { buildWeb } from './lib/buildWeb.ts';
import { FAST, runChecks } from './lib/checks.ts';

const TORTURE = { name: 'No note is lost', line: ['vitest', 'run', '--project=torture'] };
const BROWSER = { name: 'Browser tests', line: ['playwright', 'test'] };
const ANDROID = { name: 'Start from the Android files', line: ['jest', '--ci'] };

// The browser is tested with the machine to itself, since its tests wait for real time to pass.
// What can't be built fails the browser tests, which try again and say why.
const built = buildWeb().catch(() => {});
const fast = await runChecks([...FAST, TORTURE, ANDROID]);
await built;
const browser = await runChecks([BROWSER]);

const passed = fast.passed + browser.passed;
const failed = [...fast.failed, ...browser.failed];
console.log(`\n${passed} passed, ${failed.length} failed`);
if (failed.length > 0) {
  console.error(`Failed: ${failed.join(', ')}`);
  process.exitCode = 1;
}
