import { sizeOf } from '@/model/layeredMap';
import type { NoteData } from '@/model/records';
import type { Settings } from '@/model/settings';

/** The tips that a new user sees once, in this order. */
export const TIPS = ['swipe', 'smart', 'page', 'blocks'] as const;
/** `noteActions` is shown in the block picker, independently of the others. */
export type Tip = (typeof TIPS)[number] | 'noteActions';

export const TIP_TEXT: Readonly<Record<Tip, string>> = {
  swipe: 'Swipe a note right to keep it in Saved, or left to let it go.',
  smart:
    'Smart Format tidies a note when you finish. Tap Undo on its message to keep your words exactly as typed.',
  page: 'Pages stay put: they don’t move with the days. Add a date to pin one to Today on the day.',
  blocks:
    'Psst. Notes can do more than words: checklists, timelines, tallies, totals and tables. Want the one-minute block tour?',
  noteActions: '+ adds things. Pin, repeat and share are under ••• next to it.',
};

type Learned = Pick<Settings, 'onboarded' | 'tipsSeen' | 'smartUsed'>;

/** Whether there is a note or a page, wherever it stands. */
function hasNotes({ blocks, pages }: NoteData): boolean {
  return sizeOf(pages) > 0 || sizeOf(blocks) > 0;
}

/** Whether the introduction is due, which can also be asked for again. */
export function shouldOnboard({ onboarded }: Learned, data: NoteData, replay = false): boolean {
  return replay || (!onboarded && !hasNotes(data));
}

/** Whether there are notes although the introduction never ran: the user knows the application already. */
export function isExistingInstall({ onboarded }: Learned, data: NoteData): boolean {
  return !onboarded && hasNotes(data);
}

/** The tip to show below Today's notes, of which there are `count`. */
export function todayTip(learned: Learned, count: number, busy: boolean): 'swipe' | 'smart' | null {
  if (busy || count === 0 || !learned.onboarded || isDue(learned, 'blocks')) return null;
  if (isDue(learned, 'swipe')) return 'swipe';
  return learned.smartUsed && isDue(learned, 'smart') ? 'smart' : null;
}

/** Whether Today offers the tour of what a note can hold. It comes before every other tip there. */
export const blockTourOffer = (learned: Learned): boolean => isDue(learned, 'blocks');

export const pageTip = (learned: Learned): 'page' | null =>
  isDue(learned, 'page') ? 'page' : null;

export const withTipSeen = (seen: readonly string[], tip: Tip): readonly string[] =>
  seen.includes(tip) ? seen : [...seen, tip];

const isDue = ({ onboarded, tipsSeen }: Learned, tip: Tip) => onboarded && !tipsSeen.includes(tip);
