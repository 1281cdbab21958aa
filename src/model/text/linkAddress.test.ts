import { expect, it } from 'vitest';
import { domainOf, isWebUrl, normalizeUrl } from './linkAddress';

it.each([
  [' example.com/a ', 'https://example.com/a', 'example.com', true],
  ['WWW.Example.com', 'https://WWW.Example.com', 'example.com', true],
  ['HTTP://example.com:80/a?b', 'HTTP://example.com:80/a?b', 'example.com', true],
  ['https://bank.com:a@evil.test/b@c', 'https://bank.com:a@evil.test/b@c', 'evil.test', true],
  ['https://evil.test\\@bank.com', 'https://evil.test\\@bank.com', 'evil.test', true],
  ['mailto:ann@example.com', 'mailto:ann@example.com', 'mailto:ann@example.com', false],
  ['groceries', 'https://groceries', 'groceries', false],
  ['Plum pie ', 'https://Plum pie', 'Plum pie', false],
  ['example.com:8080', 'example.com:8080', 'example.com:8080', false],
  ['https://.com', 'https://.com', '.com', false],
  ['  ', '', '', false],
])('reads %j', (typed, address, domain, isWeb) => {
  expect([normalizeUrl(typed), domainOf(typed), isWebUrl(typed)]).toEqual([address, domain, isWeb]);
});
