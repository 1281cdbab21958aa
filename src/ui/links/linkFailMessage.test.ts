import { expect, it } from 'vitest';
import { linkFailMessage } from './linkFailMessage';

it.each([
  ['mailto:ann%40example.com?subject=Hi', 'new email to ann@example.com.', 'ann@example.com'],
  ['tel:%2B44%2020', 'couldn’t call +44 20.', undefined],
  ['sms:+4420?body=Hi', 'couldn’t text +4420.', undefined],
  ['https://www.example.com/a/', 'didn’t open example.com/a.', 'https://www.example.com/a/'],
  ['HTTPS://example.com', 'didn’t open that.', undefined],
  ['geo:1,2', 'didn’t open that.', undefined],
  ['mailto:100%', 'new email to 100%.', '100%'],
])('explains %s', (url, part, copy) => {
  const failure = linkFailMessage(url);
  expect(failure.message).toContain(part);
  expect(failure.copy).toBe(copy);
});
