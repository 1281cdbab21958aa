import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { PATCHES, patch } from './lib/patchPackages.ts';
import { ROOT } from './lib/paths.ts';

/** The patched code of each file, by its name. */
const patched = Object.fromEntries(
  Object.entries(PATCHES).map(([name, changes]) => {
    const source = patch(readFileSync(join(ROOT, 'node_modules', name), 'utf8'), changes);
    expect(patch(source, changes)).toBe(source);
    return [name.split('/').at(-1), source];
  }),
);

test('taps on widgets have numbers of their own, and the home screen opens links', () => {
  const widget = patched['RNWidget.java'];
  expect(widget?.match(/PendingIntent\.get(?:Activity|Broadcast)\(\s*appContext,\s*\w+/g)).toEqual([
    'PendingIntent.getActivity(appContext, NEXT_TAP',
    expect.stringMatching(/getBroadcast.*NEXT_TAP$/s),
    // The package's lists, which the application doesn't use.
    expect.stringMatching(/getBroadcast.*0$/s),
  ]);
});

test('JavaScript that answered a notification runs on', () => {
  expect(patched['RNHeadlessAppLoader.kt']).toContain('appRecords.remove(appScopeKey)');
  expect(patched['RNHeadlessAppLoader.kt']).not.toContain('destroy(');
});
