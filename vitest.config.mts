import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const RULES = 'src/{model,smart,theme}/**/*.test.ts';

export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: {
    testTimeout: 120_000, // A busy machine takes its time; only what hangs is stopped.
    projects: [
      {
        // Rules keep nothing between calls, so their tests share a process and start at once.
        extends: true,
        test: { name: 'rules', include: [RULES], isolate: false },
      },
      {
        extends: true,
        test: {
          name: 'rest',
          include: ['src/!(model|smart|theme)/**/*.test.ts', 'backend/**/*.test.ts'],
        },
      },
      { extends: true, test: { name: 'torture', include: ['scripts/**/*.test.ts'] } },
    ],
  },
});
