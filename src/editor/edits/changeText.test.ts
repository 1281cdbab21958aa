import { expect, it, vi } from 'vitest';
import { convertLastLine } from './changeText';

vi.mock('@/platform/haptics', () => ({}));

const parts = (text: string, onPage: boolean) =>
  convertLastLine([{ id: 't', type: 'text', text }], 't', onPage)?.segments.map((segment) =>
    segment.type === 'text' ? `text ${segment.text}` : segment.type,
  );

it.each([
  ['Buy\n- ', false, ['text Buy', 'bullets']],
  ['[ ] ', false, ['checklist']],
  ['Plan\n# ', true, ['text Plan', 'heading']],
  ['Plan\n---', true, ['text Plan', 'divider', 'text ']],
  ['Plan\n# ', false, undefined],
  ['Buy - ', false, undefined],
])('converts the last line of %j, on a page: %s', (text, onPage, expected) => {
  expect(parts(text, onPage)).toEqual(expected);
});
