import { expect, it } from 'vitest';
import { reportMail } from './reportMail';

it('creates an e-mail to support that names the shared item', () => {
  const link = new URL(reportMail('help@example.com', 'id-1', 'page'));
  expect(link.searchParams.get('subject')).toBe('Report a shared page');
  expect(link.searchParams.get('body')).toBe('What’s wrong with it?\n\n\n—\nShared page: id-1');
});
