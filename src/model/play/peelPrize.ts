import type { DayKey } from '@/model/records';
import { hashOf } from '@/model/text/hashOf';
import type { FoundGem } from './gems';
import { ofTheDay } from './ofTheDay';

const PEEL_STICKERS = [
  'NICE',
  '10/10',
  'LEGEND',
  'ON IT',
  'CHEF’S KISS',
  'BIG DAY',
  'WOW',
  'YES',
] as const;

export const PEEL_JOKES = [
  'What did the to-do list say to the pen? Please don’t cross me.',
  'The cat tried to write a list. So far it says fish, and a paw print.',
  'How does the squiggle say goodbye? It has been waving all along.',
  'I wrote “write a list” on my list. That was the whole morning.',
  'My notes app knows all my secrets. Most of them are about cheese.',
] as const;

const PEEL_COLOURS = [
  { name: 'Mango', hex: '#F59E0B' },
  { name: 'Bubblegum', hex: '#F472B6' },
  { name: 'Lagoon', hex: '#06B6D4' },
  { name: 'Grape', hex: '#8B5CF6' },
  { name: 'Lime', hex: '#84CC16' },
  { name: 'Tomato', hex: '#EF4444' },
] as const;

/** One day in this many has a gem. */
const PEEL_GEM_DAYS = 300;
const PEEL_GEMS = ['sapphire', 'sapphire', 'sapphire', 'emerald', 'ruby'] as const;

export type PeelPrize =
  | { readonly kind: 'gem'; readonly gem: FoundGem }
  | { readonly kind: 'sticker'; readonly label: string }
  | { readonly kind: 'joke'; readonly text: string }
  | { readonly kind: 'colour'; readonly name: string; readonly hex: string };

/** What is under the sticker on this day. */
export function peelPrize(dayKey: DayKey): PeelPrize {
  if (hashOf(dayKey, 13) % PEEL_GEM_DAYS === 0) {
    return { kind: 'gem', gem: ofTheDay(PEEL_GEMS, dayKey, 17) };
  }
  const kind = ofTheDay(['sticker', 'joke', 'colour'], dayKey, 7);
  if (kind === 'sticker') return { kind, label: ofTheDay(PEEL_STICKERS, dayKey, 3) };
  if (kind === 'joke') return { kind, text: ofTheDay(PEEL_JOKES, dayKey, 5) };
  return { kind: 'colour', ...ofTheDay(PEEL_COLOURS, dayKey, 11) };
}
