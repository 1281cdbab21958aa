import type { ComponentType } from 'react';
import { device } from '@/platform/device';
import { Finding } from './art/Finding';
import { KeepInView } from './art/KeepInView';
import { PagesCards } from './art/PagesCards';
import { PlusThemes } from './art/PlusThemes';
import { SmartDemo } from './art/SmartDemo';
import { TodayCard } from './art/TodayCard';
import { VoiceChat } from './art/VoiceChat';
import { Welcome } from './art/Welcome';

export type StepWords = { readonly title: string; readonly text: string };

type Step = StepWords & {
  /** It animates only while its step is on screen. */
  readonly Art: ComponentType<{ active: boolean }>;
  /** What a screen reader says for the picture. Left out when the picture has buttons. */
  readonly picture?: string;
};

/** A browser has no Lock Screen. */
const KEEP_IN_VIEW: Step = {
  title: 'Keep it in view.',
  Art: KeepInView,
  ...(device.hasHomeScreen
    ? {
        text: 'Pin a note and it sticks to the top of Today. Repeat one and it comes back fresh on the days you pick (like Monday’s gym list). Put a list on your Lock Screen and tick things off mid-aisle. All in a note’s •••.',
        picture: 'A pinned note, and a shopping list on a Lock Screen',
      }
    : {
        text: 'Pin a note and it sticks to the top of Today. Repeat one and it comes back fresh on the days you pick (like Monday’s gym list). Both in a note’s •••.',
        picture: 'A pinned note, and one that comes back every Monday',
      }),
};

/** A browser can't be opened by voice. */
const ASK: Step = {
  title: 'Just ask.',
  ...(device.hasHomeScreen
    ? {
        text: 'Say “Hey Google, open Vellumary”, or hold the app icon for a new note or checklist. Quicker than finding a pen.',
        Art: VoiceChat,
        picture: 'Google opens Vellumary for somebody who asks, and the app icon offers a new note',
      }
    : {
        text: 'One word finds the note or the page it’s in, however long ago you wrote it. Quicker than going through your pockets.',
        Art: Finding,
        picture: 'A search for Grandma finds a recipe and a note from last March',
      }),
};

export const STEPS: readonly Step[] = [
  {
    title: 'Don’t forget the thing.',
    text: 'A notepad for today’s scribbles, and pages for the stuff that sticks around. Like a fridge door, but tidier.',
    Art: Welcome,
  },
  {
    title: 'Notes are for today.',
    text: `Every morning is a clean slate. Yesterday tucks itself into Calendar. ${device.hasTouch ? 'Swipe right to keep a note, left to wave it goodbye.' : 'Keep a note or wave it goodbye under its •••.'}`,
    Art: TodayCard,
    picture: 'Today, with a shopping list and a note',
  },
  {
    title: 'Pages are for keeps.',
    text: 'Recipes, run sheets, trips and grand schemes. Give one a title and it stays put. Share it, or pull one in from a link or a file.',
    Art: PagesCards,
    picture: 'Two pages: a recipe, and the plan for a match day, which is shared',
  },
  {
    title: 'Just type.',
    text: 'Write it however it comes out: “Shopping: …”, “go to the shops and get …”, one thing per line. Smart Format spots lists, times and totals and tidies up when you’re done. Not what you meant? Undo. No hard feelings.',
    Art: SmartDemo,
    picture: 'A typed sentence becomes a checklist',
  },
  KEEP_IN_VIEW,
  ASK,
  {
    title: 'Make it yours.',
    text: 'Pick a look. Plus themes bring their own ticks, their own squiggle, and a few opinions about your to-do list.',
    Art: PlusThemes,
  },
];

/** The last step has no picture but promises. */
export const PROMISES: StepWords = {
  title: 'Yours, and safe.',
  text: 'Your notes are nobody else’s business. Here’s the deal:',
};
export const STEP_COUNT = STEPS.length + 1;
