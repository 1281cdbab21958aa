import { command } from './command.ts';

/** A command that fails if something is wrong, with a name to print. */
export type Check = { name: string; line: readonly string[]; env?: Record<string, string> };

/** The static checks, which need neither a build nor tests. */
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

/** The unit tests that depend on a file changed since a commit. */
export const unitTestsSince = (commit: string): Check => ({
  name: 'Unit tests of what changed',
  line: [...UNIT_TESTS.line, '--changed', commit, '--passWithNoTests'],
});

// The last such number in each test runner's output counts its tests: "Tests  120 passed (120)", "12 passed (8s)".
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

/** Runs checks in parallel, and prints the output of those that fail. */
export async function runChecks(checks: readonly Check[]): Promise<Outcome> {
  const outcomes = await Promise.all(checks.map(run));
  return {
    passed: outcomes.reduce((sum, { passed }) => sum + passed, 0),
    failed: outcomes.flatMap(({ failed }) => failed),
  };
}
