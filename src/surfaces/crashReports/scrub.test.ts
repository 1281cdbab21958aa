import { expect, it } from 'vitest';
import { growsEvenly } from '@/testing/growsEvenly';
import { scrubReport, scrubText } from './scrub';

it.each([
  [
    'No list "Gifts" for ann.lee+x@mail.example.com on 2026-03-05',
    'No list "…" for <email> on <number>',
  ],
  ["Can’t read the label, it isn't there", "Can’t read the label, it isn't there"],
  ["Cannot read property 'text' of undefined", "Cannot read property '…' of undefined"],
  // Quoted notes may contain quotation marks, and the message may have been cut off.
  ['Unexpected "She said "marry me" to Ann" here', 'Unexpected "…" here'],
  ['Unexpected ‘Ann’s ring’ and `her dress` here', 'Unexpected ‘…` here'],
  [
    'Unexpected token \'M\', "My\nsecret"... is not valid JSON',
    'Unexpected token \'…"... is not valid JSON',
  ],
  ['Unexpected "My secret is', 'Unexpected "…'],
  ['Call +49 (0)30 or +49 171 2345678', 'Call +49 (0)30 or <number>'],
  [
    'No answer from https://ann:pw@clinic.example/results?id=7 or exp+app://x (www.clinic.example)',
    'No answer from <link> or <link> (<link>',
  ],
  ['Failed to connect to clinic.example:443/results', 'Failed to connect to <link>'],
  ['e.blocks.map is not a function', 'e.blocks.map is not a function'],
])('removes the user’s words from %j', (text, scrubbed) => {
  expect(scrubText(text)).toBe(scrubbed);
});

it('shortens a long text', () => expect(scrubText('x'.repeat(500))).toBe('x'.repeat(300)));

it.each(['a', 'a.', '1-', `"a`, '+', 'a@', 'a:', 'w/'])(
  'takes linear time for a long text of %s',
  (part) => {
    expect(growsEvenly((size) => scrubText(part.repeat(size)), 5000)).toBe(true);
  },
);

it('removes everything from a report that could identify the user or their notes', () => {
  const crumb = { type: 'default', level: 'info', timestamp: 1 };
  const stacktrace = { frames: [{ function: 'save', lineno: 3 }] };
  const secrets = { secret: 'Ann' };
  const report = scrubReport({
    ...{ event_id: 'e', level: 'error', release: 'vellumary@1.0.0' },
    ...{ extra: secrets, user: secrets, request: secrets, server_name: 'Ann', logentry: secrets },
    message: { message: 'Lost "Ann"', params: ['Ann'] } as { message: string },
    exception: { values: [{ type: 'Error', value: 'No page “Ann”', stacktrace } as object] },
    breadcrumbs: [
      { ...crumb, category: 'navigation', message: 'Ann', data: secrets } as object,
      { ...crumb, category: 'console', message: 'Ann' } as object,
    ],
    contexts: {
      device: { name: 'Ann’s phone', model: 'Pixel' },
      os: { name: 'Android 16' },
      app: 'Ann',
      state: secrets,
    },
    tags: { dist: '7', secret: 'Ann' },
  });
  expect(report).toEqual({
    ...{ event_id: 'e', level: 'error', release: 'vellumary@1.0.0' },
    message: { formatted: 'Lost "…"' },
    exception: { values: [{ type: 'Error', value: 'No page “…”', stacktrace }] },
    breadcrumbs: [{ ...crumb, category: 'navigation' }],
    contexts: { device: { model: 'Pixel' }, os: { name: 'Android 16' } },
    tags: { dist: '7' },
  });
});
