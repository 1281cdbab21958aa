import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.spec.ts',
  globalSetup: './e2e/support/build.ts',
  fullyParallel: true,
  workers: process.env.CI ? 4 : '50%',
  // A busy machine takes its time; only what hangs is stopped.
  timeout: 120_000,
  expect: { timeout: 15_000 },
  retries: process.env.CI ? 1 : 0,
  reporter: [['dot']],
  forbidOnly: Boolean(process.env.CI),
});
