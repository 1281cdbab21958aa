import { command } from './command.ts';

/** One check: what it is called and the command that fails when something is wrong. */
export type Check = { name: string; line: readonly string[]; env?: Record<string, string> };

/** Everything that needs neither a built application nor tests. */
export const STATIC: readonly Check[] = [
  { name: 'Types for Android', line: ['tsc', '--noEmit'] },
  { name: 'Types for the browser', line: ['tsc', '--noEmit', '-p', 'tsconfig.web.json'] },
  { name: 'Lint and format', line: ['biome', 'check', '--diagnostic-level=warn'] },
  { name: 'Import directions', line: ['depcruise', 'src', '--output-type', 'err'] },
  { name: 'Unused files, exports and packages', line: ['knip'] },
];

export const UNIT_TESTS: Check = {
  name: 'Unit tests',
  line: ['vitest', 'run', '--project=rules', '--project=rest', '--reporter=dot'],
};

/** The unit tests of all that was changed since a commit, and of what uses it. */
export const unitTestsSince = (commit: string): Check => ({
  name: 'Unit tests of what changed',
  line: [...UNIT_TESTS.line, '--changed', commit, '--passWithNoTests'],
});

// What every test runner counts last are its tests: "Tests  120 passed (120)", "12 passed (8s)".
const PASSED = /(\d+) passed/g;

type Outcome = { passed: number; failed: string[] };

async function run({ name, line, env }: Check): Promise<Outcome> {
  const start = performance.now();
  const { code, output } = await command(line, { env });
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  console.log(`${code === 0 ? '✓' : '✗'} ${name} (${seconds} s)`);
  if (code !== 0) console.log(`\n${output.trim()}\n`);
  const counts = [...output.matchAll(PASSED)].map(([, count]) => Number(count));
  return { passed: counts.at(-1) ?? 0, failed: code === 0 ? [] : [name] };
}

/** Runs checks side by side and shows the words of those that fail. */
export async function runChecks(checks: readonly Check[]): Promise<Outcome> {
  const outcomes = await Promise.all(checks.map(run));
  return {
    passed: outcomes.reduce((sum, { passed }) => sum + passed, 0),
    failed: outcomes.flatMap(({ failed }) => failed),
  };
}
