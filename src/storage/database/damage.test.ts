import { describe, expect, it } from 'vitest';
import { classifyOpenError } from './damage';

describe('classifyOpenError', () => {
  it.each([
    new Error('file is not a database'),
    Object.assign(new Error('open failed'), { code: 'SQLITE_CORRUPT' }),
    new Error('Error code 26: no such luck'),
    'code: 11',
    'Database disk image is malformed',
    new Error('table blocks has no column named day_key'),
    new Error('attempt to write a readonly database'),
  ])('sees damage in %o', (error) => expect(classifyOpenError(error)).toBe('corrupt'));

  it.each([new Error('database is locked'), 'code 110', 'encode 11', undefined])(
    'sees none in %o',
    (error) => expect(classifyOpenError(error)).toBe('transient'),
  );
});
