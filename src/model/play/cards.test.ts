import { describe, expect, it } from 'vitest';
import { draws } from '@/testing/draws';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { BALL_ANSWERS } from './ballAnswers';
import { FORTUNES, luckyNumbers } from './fortunes';
import { HOT_DOGS } from './hotDogs';
import { listWeather } from './listWeather';
import { nextHole } from './nextHole';
import { CARDS, GAMES, nextPair } from './nextPair';
import { ofTheDay } from './ofTheDay';
import { PEEL_JOKES, peelPrize } from './peelPrize';
import { petMood } from './petMood';
import { roll } from './roll';
import { stopwatchVerdict } from './stopwatchVerdict';
import { tickCounts } from './tickCounts';

const TODAY = '2025-03-07';

describe('the choice of cards', () => {
  it('begins each day with a geode, without a random number', () => {
    expect(nextPair({ pair: null, geodesDay: null }, TODAY, draws(0.5))).toEqual({
      pair: ['geodes', 'weather'],
      mem: { pair: ['geodes', 'weather'], geodesDay: TODAY },
    });
    const next = nextPair({ pair: ['whack', 'peel'], geodesDay: TODAY }, '2025-03-08', draws(0.4));
    expect(next.pair[0]).toBe('geodes');
  });

  it.each([
    [['geodes', 'news'], 0.5, ['whack', 'weather']],
    [['geodes', 'news'], 0, ['fidgets', 'ball']],
    [['whack', 'peel'], 0.99, ['race', 'hotdog']],
  ] as const)('after %j gives for the draw %d: %j', (last, draw, pair) => {
    const dealt = nextPair({ pair: last, geodesDay: TODAY }, TODAY, () => draw);
    expect(dealt).toEqual({ pair, mem: { pair, geodesDay: TODAY } });
  });

  it('shows all cards in time, and never one twice in a row', () => {
    const seen = new Set<string>();
    let memory: Parameters<typeof nextPair>[0] = { pair: null, geodesDay: TODAY };
    for (let deal = 0; deal < 400; deal += 1) {
      const { pair, mem } = nextPair(memory, TODAY);
      expect(pair).not.toEqual(memory.pair);
      expect(memory.pair ?? []).not.toContain(pair[0]);
      expect(memory.pair ?? []).not.toContain(pair[1]);
      for (const id of pair) seen.add(id);
      memory = mem;
    }
    expect(seen.size).toBe(GAMES.length + CARDS.length);
  });
});

it('counts the ticks of today, and all ticks', () => {
  const data = noteData(
    [
      aNote('a', { dayKey: TODAY, segments: [aChecklist('l', ['✓ a', '✓ b', 'c'])] }),
      aNote('b', { pageId: 'p', segments: [aChecklist('m', ['✓ d'])] }),
    ],
    [aPage('p')],
  );
  expect(tickCounts(data, TODAY)).toEqual({ open: 1, doneToday: 2, ever: 3 });
  expect(tickCounts(data, '2025-03-08')).toEqual({ open: 0, doneToday: 0, ever: 3 });
});

it.each([
  [0, 0, 'Clear skies. Not a list in sight ☀️'],
  [0, 3, 'Sunny! 3 ticked, nothing left ☀️'],
  [2, 5, '40% chance of ticks, clearing this afternoon 🌤️'],
  [3, 3, '50% chance of errands, clearing by the weekend 🌦️'],
  [7, 0, '90% chance of errands, clearing by the weekend 🌦️'],
  [8, 20, 'Storm warning: 8 things left ⛈️ Take cover behind a coffee'],
])('the weather with %d open and %d done: %s', (open, done, line) => {
  expect(listWeather(open, done)).toBe(line);
});

it.each([
  [10, 0, 23, 'asleep'],
  [0, 5, 5, 'asleep'],
  [0, 5, 6, 'sulking'],
  [5, 0, 12, 'ecstatic'],
  [1, 1, 12, 'happy'],
  [0, 0, 12, 'okay'],
])('the pet with %d ticks, %d days away, at %d o’clock is %s', (done, away, hour, mood) => {
  expect(petMood(done, away, hour)).toBe(mood);
});

it.each([
  [10_000, 'EXACTLY 10.00! Legend 🏆'],
  [9951, 'Unreal. So close 🔥'],
  [10_050, 'Very nice timing'],
  [10_200, 'Not bad at all'],
  [11_000, 'Was that on purpose?'],
])('a watch stopped at %d ms: %s', (elapsed, line) => {
  expect(stopwatchVerdict(elapsed)).toEqual({ off: Math.abs(elapsed - 10_000), line });
});

it('sends the squiggle to another hole', () => {
  expect(nextHole(4, 9, draws(0.5, 0))).toBe(5);
  expect(nextHole(4, 9, draws(0.5, 0.99))).toBe(3);
  expect(nextHole(-1, 9, draws(0.5))).toBe(4);
});

it('rolls two dice, then the coin', () => {
  expect(roll(draws(0, 0.99, 0.5))).toEqual({ dice: [1, 6], coin: 'Tails' });
});

describe('what belongs to a day', () => {
  it('is always the same', () => {
    expect(ofTheDay(FORTUNES, TODAY)).toBe(FORTUNES[7]);
    expect(luckyNumbers(TODAY)).toEqual([41, 45, 1, 10, 31]);
    expect(luckyNumbers('2025-03-31')).toEqual([16, 20, 25, 34, 6]);
  });

  it.each([
    ['2025-03-01', { kind: 'sticker', label: 'LEGEND' }],
    ['2025-03-02', { kind: 'joke', text: PEEL_JOKES[0] }],
    ['2025-03-03', { kind: 'colour', name: 'Mango', hex: '#F59E0B' }],
    ['2025-03-04', { kind: 'sticker', label: 'BIG DAY' }],
    ['2025-12-10', { kind: 'gem', gem: 'sapphire' }],
  ])('has under the sticker of %s the prize %j', (day, prize) => {
    expect(peelPrize(day)).toEqual(prize);
  });
});

// What doesn't fit into the ball, the paper strip or the card is cut off there.
it.each([
  ['answers', BALL_ANSWERS, 16, 14, 30],
  ['fortunes', FORTUNES, 15, 25, 70],
  ['jokes', PEEL_JOKES, 5, 48, 72],
  ['facts', HOT_DOGS, 17, 46, 166],
] as const)('%s fit where they are shown', (_name, texts, many, shortest, longest) => {
  expect(new Set<string>(texts).size).toBe(many);
  for (const text of texts) {
    expect(text.length).toBeGreaterThanOrEqual(shortest);
    expect(text.length).toBeLessThanOrEqual(longest);
  }
});
