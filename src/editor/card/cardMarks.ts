import { markLabel, ruleLabel } from '@/model/notes/scheduleLabels';
import type { Block, Schedule } from '@/model/records';
import { SHARE_TONE, shareLabel } from '@/sharing/shareLook';
import { over } from '@/theme/colour';
import { inGrey, readable } from '@/theme/palette';
import type { ThemeContext } from '@/theme/themeContext';
import type { Ionicon } from '@/ui/Icon';

/** The colours of a note that stands out: its marks, and the frame around it. */
export type Tone = { readonly text: string; readonly tint: string; readonly border: string };

export type CardMark = {
  readonly text: string;
  /** What assistive technology says for it. */
  readonly spoken: string;
  readonly icon: Ionicon;
  readonly tone: Tone;
};

const GOLD: Tone = {
  text: '#F2D78A',
  tint: 'rgba(233,200,104,0.12)',
  border: 'rgba(233,200,104,0.5)',
};
const AMBER = {
  light: { text: '#A16207', tint: 'rgba(245,184,46,0.13)', border: 'rgba(217,150,20,0.35)' },
  dark: { text: '#FACC15', tint: 'rgba(250,204,21,0.10)', border: 'rgba(250,204,21,0.30)' },
};
const GREEN = {
  light: { text: '#15803D', tint: 'rgba(22,163,74,0.07)', border: 'rgba(22,163,74,0.30)' },
  dark: { text: '#4ADE80', tint: 'rgba(74,222,128,0.09)', border: 'rgba(74,222,128,0.28)' },
};

type Look = Pick<ThemeContext, 'dark' | 'gem' | 'colors' | 'lowSensory'>;

/** Makes the text of a mark readable on the card that it tints, whatever the theme. */
function onPaper(coloured: Tone, { colors, lowSensory }: Look): Tone {
  const tone = lowSensory ? inGrey(coloured) : coloured;
  const ground = over(tone.tint, colors.background);
  return { ...tone, text: readable(tone.text, [ground], colors.text) };
}

type Marked = Pick<Block, 'shared' | 'pinned'> & {
  /** The note is shared, but isn't updated until the user signs in. */
  readonly isPaused?: boolean;
};

/** What is marked above a note, in order. The first mark also gives the card its colours. */
export function cardMarks(
  block: Marked,
  schedule: Schedule | undefined,
  look: Look,
): readonly CardMark[] {
  const side = look.dark ? 'dark' : 'light';
  const marks: CardMark[] = [];
  if (block.shared) {
    const text = shareLabel(block.shared);
    const spoken = text.charAt(0) + text.slice(1).toLowerCase();
    const tone = onPaper(SHARE_TONE[side], look);
    marks.push({ text, spoken, icon: 'people', tone });
    if (block.isPaused) marks.push({ text: 'PAUSED', spoken: 'Paused', icon: 'pause', tone });
  }
  if (block.pinned) {
    const tone = onPaper(look.gem ? GOLD : AMBER[side], look);
    marks.push({ text: 'PINNED', spoken: 'Pinned', icon: 'pin', tone });
  }
  if (schedule) {
    const spoken = `Scheduled, ${ruleLabel(schedule)}`;
    marks.push({
      text: markLabel(schedule),
      spoken,
      icon: 'repeat',
      tone: onPaper(GREEN[side], look),
    });
  }
  return marks;
}
