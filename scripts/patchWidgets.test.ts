import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { patchedWidget, WIDGET_CLASS } from './lib/patchWidgets.ts';

test('the installed version of the widgets’ package has a place for each change', () => {
  const patched = patchedWidget(readFileSync(WIDGET_CLASS, 'utf8'));
  expect(patched.match(/PendingIntent\.get(?:Activity|Broadcast)\(\s*appContext,\s*\w+/g)).toEqual([
    'PendingIntent.getActivity(appContext, NEXT_TAP',
    expect.stringMatching(/getBroadcast.*NEXT_TAP$/s),
    // The package's lists, which the application doesn't use.
    expect.stringMatching(/getBroadcast.*0$/s),
  ]);
  expect(patchedWidget(patched)).toBe(patched);
});
