import { describe, expect, it } from 'vitest';
import { THEMES } from '@/theme/catalogue/themes';
import { DEFAULT_VOICE, WIDGET_LINES } from './defaultVoice';
import { voiceFor } from './say';
import { dailyPick, fill, footerLine, partOfDay, sillyPlaceholder, type Voice } from './voice';

it.each([
  ['{count} still open on {list}', { count: 0, list: '{count}' }, '0 still open on {count}'],
  ['Scheduled: {when}', {}, 'Scheduled: {when}'],
  ['{toString} {a-b} {}', { 'a-b': 1 }, '{toString} {a-b} {}'],
  ['{a}{b}', { a: null, b: '' }, '{a}'],
])('fills %s', (template, values, text) => {
  expect(fill(template, values)).toBe(text);
});

it('greets by the hour', () => {
  const parts = Array.from({ length: 24 }, (_, hour) => partOfDay(hour)).join('');
  expect(parts).toBe('333330000000111112222233');
  expect(footerLine(DEFAULT_VOICE, 3)).toBe(DEFAULT_VOICE.lateFooter);
  expect(footerLine(DEFAULT_VOICE, 4)).toBe(DEFAULT_VOICE.footer);
});

describe('choices that stay', () => {
  it('has one line for each day', () => {
    expect(dailyPick(DEFAULT_VOICE.empty, '2026-12-17')).toBe('Quiet so far.');
    expect(dailyPick(WIDGET_LINES, '2026-12-17')).toBe('A fresh page for today.');
    expect(dailyPick([0, 1, 2, 3, 4, 5, 6], 'abc')).toBe(6);
  });

  it('has a playful placeholder for one item in four', () => {
    const choices = ['w', 'x', 'y', 'z'];
    expect(sillyPlaceholder(choices, 'a', 'List item')).toBe('y');
    expect(sillyPlaceholder(choices, 'ab', 'List item')).toBe('List item');
    expect(sillyPlaceholder(choices, '', 'List item')).toBe('List item');
  });
});

it('has the same placeholders in every theme’s lines', () => {
  const gaps = (id: string) =>
    Object.values(voiceFor(id, true).lines).map((line) => line.match(/\{\w+\}/g)?.toSorted());
  for (const { id } of THEMES) expect(gaps(id), id).toEqual(gaps('ruvo'));
});

it('says in every theme that a note was deleted', () => {
  for (const { id } of THEMES) expect(voiceFor(id, true).lines.deleted, id).toMatch(/\bnot[eo]\b/i);
});

it('has a different text in every theme', () => {
  const plain = new Set(wordsOf(DEFAULT_VOICE));
  const own = THEMES.filter(({ id }) => id !== 'ruvo').flatMap(({ id }) =>
    wordsOf(voiceFor(id, true)).filter((line) => !plain.has(line)),
  );
  expect(own.filter((line, place) => own.indexOf(line) !== place)).toEqual([]);
});

function wordsOf({ endings, lines, ...voice }: Voice): string[] {
  return [voice, lines, endings ?? {}].flatMap((part) =>
    Object.values<string | readonly string[]>(part).flat(),
  );
}
