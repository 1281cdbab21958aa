import { openToggle } from '@/editor/segments/toggle/useToggleOpen';
import type { TileKind } from '@/editor/toolbar/picker/tiles';
import { newId } from '@/model/newId';
import {
  makeLinkSegment,
  makeListSegment,
  makeTableSegment,
  makeTextSegment,
} from '@/model/notes/makeBlock';
import { callout, checklist, log, sum, tally, timeline } from '@/model/pages/sampleSegments';
import type { ColumnSide, NoteTemplate, Segment } from '@/model/records';
import { readsAnySite } from '@/platform/webPage';

type GuideEntry = {
  readonly what: string;
  readonly how: string;
  /** What can be typed to get one. */
  readonly examples?: readonly string[];
  /** The block is made while the example is typed. Others wait until the note is left. */
  readonly atOnce?: boolean;
  /** A sample note with such a block, at this hour. */
  readonly sample: (hour: number) => NoteTemplate;
};

/**
 * The texts of the guide for each kind of block. Their names and their order are those of the block
 * picker.
 */
export const GUIDE: Readonly<Record<TileKind, GuideEntry>> = {
  text: {
    what: 'Just write.',
    how: 'Thoughts, plans, anything. Names, times and amounts go bold by themselves when you finish.',
    examples: ['Call Mia about her art stall at 3pm'],
    sample: () =>
      note(
        'My Note',
        makeTextSegment('Call **Mia** about her art stall at **3pm**. Dinner after?'),
      ),
  },
  checklist: {
    what: 'Things to tick off.',
    how: 'One thing per line, or just write it out. Tick things off and they scribble out.',
    examples: [
      'Shopping: hot dogs, buns, energy drinks',
      'Get hot dogs, buns and dog food',
      'Walk the dog, feed the cat, call Mia',
    ],
    sample: () => note('Shopping', checklist('✓ Hot dogs', 'Buns', 'Lemonade')),
  },
  bullets: {
    what: 'Points, not tasks.',
    how: 'For ideas and notes that don’t need ticking. Return starts the next point.',
    examples: ['Ideas: vintage jacket, a new game, retro sunnies'],
    sample: () =>
      note(
        'Gift ideas for Ben',
        makeListSegment('bullets', ['A vintage jacket', 'A new game', 'Retro sunnies']),
      ),
  },
  numbered: {
    what: 'Steps in order.',
    how: 'Recipes, directions, top fives. The numbers keep up when you move things around.',
    examples: ['Steps: slice, add cheese, bake'],
    sample: () =>
      note(
        'Grandma’s cheesy potatoes',
        makeListSegment('numbered', [
          'Slice the potatoes',
          'Add ALL the cheese',
          'Bake for 45 minutes',
        ]),
      ),
  },
  timeline: {
    what: 'A plan for the day.',
    how: 'Times down the side, with NOW on the row under way. Great for events, trips and run sheets.',
    examples: [
      '9am beach walk, 11am soccer, 1pm hot dogs',
      '9:00 beach walk\n11:00 soccer\n1:00 hot dogs',
    ],
    sample: (hour) => {
      // The row in the middle is the one under way, unless the day has just begun or nearly ended.
      const middle = Math.min(Math.max(hour, 2), 21);
      const at = (time: number) => `${String(time).padStart(2, '0')}:00`;
      return note(
        'Day out',
        timeline(
          [at(middle - 2), 'Beach walk with Mia'],
          [at(middle), 'Ben’s soccer'],
          [at(middle + 2), 'Hot dogs'],
        ),
      );
    },
  },
  log: {
    what: 'When things happened.',
    how: 'Each new row is stamped with the time you wrote it. Feeds, meds, calls, workouts.',
    examples: ['07:10 · Fed the dog\n09:45 · Dog ate a sock'],
    sample: () =>
      note(
        'Puppy diary',
        log(['07:10', 'Breakfast'], ['09:45', 'Ate a sock'], ['11:20', 'Ate another sock']),
      ),
  },
  tally: {
    what: 'Count things up.',
    how: 'Tap + or − on each row. Coffees, glasses of water, laps, votes.',
    examples: ['Coffees:\nIced coffee 3\nFlat white 1'],
    sample: () => note('Mia’s café', tally(['Iced coffee', 3], ['Flat white', 1])),
  },
  sum: {
    what: 'Amounts that add up.',
    how: 'The total keeps itself right. Split the bill between friends in one tap.',
    examples: ['Pizza $42\nDrinks $18\nHot dogs $30'],
    sample: () =>
      note('Game night', sum(['Pizza', '$42.00'], ['Drinks', '$18.00'], ['Hot dogs', '$30.00'])),
  },
  location: {
    what: 'A place, with a map.',
    how: 'Search for somewhere or use where you are. On a dated page it works out when to leave.',
    sample: () =>
      note('', makeTextSegment('**The dog park**\n12 min walk with Biscuit, leave by 3:05')),
  },
  link: {
    what: 'A link as a card.',
    how: readsAnySite
      ? 'With Link Cards on, a link on its own line shows its title and picture.'
      : 'With Link Cards on, a link on its own line becomes a card with its address.',
    examples: ['https://example.com'],
    sample: () =>
      note('For Ben', { ...makeLinkSegment('https://example.com'), title: 'Vintage finds' }),
  },
  photo: {
    what: 'A picture in your note.',
    how: 'From Photos or the camera. It stays on this phone and in your backups.',
    sample: () => note('', makeTextSegment('Biscuit, stuck in a box again')),
  },
  scan: {
    what: 'Paper into text.',
    how: 'Photograph a written or printed list and its words join the note. Smart Format shapes it.',
    sample: () => note('', checklist('hot dogs', 'buns', 'dog food')),
  },
  heading: {
    what: 'Split a page into parts.',
    how: 'Big and bold. Type # and a space to start one.',
    examples: ['# Match day'],
    atOnce: true,
    sample: () =>
      note(
        '',
        { id: newId(), type: 'heading', level: 1, text: 'Match day' },
        makeTextSegment('Kick-off is at 3. Wear red.'),
      ),
  },
  divider: {
    what: 'A line between things.',
    // Word joiners, so that no line breaks between the hyphens.
    how: 'A quiet break in a long page. Type -\u2060-\u2060- on its own line.',
    examples: ['---'],
    atOnce: true,
    sample: () =>
      note(
        '',
        makeTextSegment('Before pilates'),
        { id: newId(), type: 'divider' },
        makeTextSegment('After pilates (hot dogs)'),
      ),
  },
  table: {
    what: 'Rows and columns.',
    how: 'Crew lists, packing by person, prices side by side. Up to four columns.',
    examples: ['Name | Job\nMia | Builds it\nBen | Dinner'],
    sample: () =>
      note('', makeTableSegment(['Name', 'Job'], ['Mia', 'Builds it'], ['Ben', 'Dinner'])),
  },
  callout: {
    what: 'Make it stand out.',
    how: 'A tinted box for the thing nobody should miss.',
    examples: ['Note: hide the food from the dog'],
    sample: () => note('', callout('Don’t leave food near the dog. He will eat it.')),
  },
  toggle: {
    what: 'Tuck details away.',
    how: 'A line that opens to show more. Keeps long pages tidy.',
    sample: () => {
      const walk = toggle('Walking the dog', 'The lead hangs by the door. Bags are in the drawer.');
      openToggle(walk.id);
      return note('', walk, toggle('Feeding the cat', 'Twice a day.'));
    },
  },
  columns: {
    what: 'Two lists side by side.',
    how: 'Pros and cons, his and hers, before and after.',
    examples: ['Pros: more walks, a mate for the dog\nCons: more hair, eats its food'],
    sample: () =>
      note('', {
        id: newId(),
        type: 'columns',
        left: side('Pros', 'More walks', 'A mate for the dog'),
        right: side('Cons', 'More hair', 'Eats its food'),
      }),
  },
  quote: {
    what: 'Words worth keeping.',
    how: 'A quote, a speech line or a vow, set apart. Start a line with >.',
    examples: ['> More cheese'],
    atOnce: true,
    sample: () => note('', { id: newId(), type: 'quote', text: 'More cheese.', who: 'Grandma' }),
  },
  sketch: {
    what: 'Draw it.',
    how: 'A quick doodle, a map to the car park, a floor plan.',
    sample: () => note('', { id: newId(), type: 'sketch', aspect: 0.6, strokes: WAY_HOME }),
  },
};

const note = (title: string, ...segments: Segment[]): NoteTemplate => ({ title, segments });

const toggle = (title: string, text: string): Segment => ({
  id: newId(),
  type: 'toggle',
  title,
  text,
});

const side = (title: string, ...texts: string[]): ColumnSide => ({
  title,
  items: texts.map((text) => ({ id: newId(), text })),
});

/** A house, and the way there. A point that occurs twice makes a corner. */
const WAY_HOME = [
  {
    ink: 'charcoal',
    width: 4,
    points: [640, 280, 640, 480, 640, 480, 860, 480, 860, 480, 860, 280, 860, 280],
  },
  { ink: 'red', width: 4, points: [590, 320, 750, 170, 750, 170, 910, 320, 910, 320] },
  {
    ink: 'blue',
    width: 4,
    points: [90, 130, 180, 110, 240, 180, 200, 270, 230, 360, 330, 390, 430, 380, 560, 440],
  },
] as const;
