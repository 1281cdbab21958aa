import { defineConfig } from '@playwright/test';

// A test must hold at any speed: `SPEED=6` lets the machine seem six times faster, `SPEED=0.15` slow.
const speed = Number(process.env.SPEED ?? 1);
/** A busy machine takes its time, and a slow one more: only what hangs is stopped. */
const patience = Math.max(1, 1 / speed);

export default defineConfig<{ speed: number }>({
  testDir: 'e2e',
  testMatch: '*.spec.ts',
  globalSetup: './e2e/support/build.ts',
  fullyParallel: true,
  workers: process.env.CI ? 4 : '50%',
  timeout: 300_000 * patience,
  expect: { timeout: 30_000 * patience },
  reporter: [['dot']],
  forbidOnly: Boolean(process.env.CI),
  use: { speed },
});
