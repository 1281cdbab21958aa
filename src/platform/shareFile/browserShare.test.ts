import { afterEach, expect, it, vi } from 'vitest';
import { browserShare } from './browserShare';

afterEach(() => vi.unstubAllGlobals());

it.each([
  ['cancelled', true, 'AbortError'],
  ['impossible', true, 'NotAllowedError'],
  ['impossible', false, 'AbortError'],
])('reports sharing as %s (supported: %s) after the error %s', async (outcome, canShare, name) => {
  const share = () => Promise.reject(new DOMException('', name));
  vi.stubGlobal('navigator', { canShare: () => canShare, share });
  expect(await browserShare({ text: 'Milk' })).toBe(outcome);
});
