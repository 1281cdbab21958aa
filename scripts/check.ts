// The fast checks, for use while working.
import { FAST, runChecks } from './lib/checks.ts';

const { failed } = await runChecks(FAST);
if (failed.length > 0) process.exitCode = 1;
