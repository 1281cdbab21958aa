import { defineConfig } from '@playwright/test';

// A test must hold at any speed: `SPEED=6` lets the machine seem six times faster, `SPEED=0.15` slow.
const speed = Number(process.env.SPEED ?? 1);
/** The longest that one thing takes on a busy machine. A slow one takes longer still. */
const patience = 30_000 * Math.max(1, 1 / speed);

export default defineConfig<{ speed: number }>({
  testDir: 'e2e',
  testMatch: '*.spec.ts',
  globalSetup: './e2e/support/build.ts',
  fullyParallel: true,
  workers: process.env.CI ? 4 : '50%',
  timeout: 10 * patience,
  expect: { timeout: patience },
  reporter: [['dot']],
  forbidOnly: Boolean(process.env.CI),
  use: { speed, actionTimeout: patience, navigationTimeout: patience },
});
