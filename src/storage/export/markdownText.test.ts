import * as fc from 'fast-check';
import { expect, it } from 'vitest';
import { unescapeMarkdown } from '@/import/text/unescapeMarkdown';
import { markdownText } from './markdownText';

it('can be read back unchanged', async () => {
  const pieces = ['*', '**', '_', '~~', '`', '==', '\\', '|', '#', ' ', '\n', 'a', '7', 'https://'];
  const text = fc.array(fc.constantFrom(...pieces)).map((parts) => parts.join(''));
  await fc.assert(
    fc.property(text, (raw) => {
      expect(unescapeMarkdown(markdownText(raw))).toBe(raw);
    }),
  );
});
