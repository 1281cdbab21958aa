import { newId } from '@/model/newId';
import {
  makeColumnSide,
  makeLinkSegment,
  makeListSegment,
  makePageSegment,
  makeRow,
  makeRowSegment,
  makeTableSegment,
  makeTextSegment,
} from '@/model/notes/makeBlock';
import type { PageDateMode } from '@/model/pages/pageDateDraft';
import type { NoteTemplate, Preset, Segment } from '@/model/records';
import type { MaterialIcon } from '@/ui/Icon';

export type BuiltInPreset = Preset & { readonly md: MaterialIcon };

/** Templates that ask for the page's date at once, since they are for a day or a journey. */
export const PRESET_DATE_MODES: ReadonlyMap<string, PageDateMode> = new Map([
  ['run-sheet', 'one'],
  ['event', 'one'],
  ['meeting', 'one'],
  ['edit-review', 'one'],
  ['trip', 'several'],
]);

/** The templates an empty page offers to start from, in their order, each time with new ids. */
export const gridPresets = (): readonly BuiltInPreset[] => [
  preset('blank', 'Blank Page', 'file-outline'),
  preset(
    'trip',
    'Trip',
    'airplane',
    note('Itinerary', timeline('Fri', 'Sat', 'Sun')),
    note('Bookings', makeTableSegment(['What', 'When', 'Ref'], ['', '', ''])),
    note('Places', makeTextSegment()),
    note('Packing', checklist()),
    note('Spending', sum()),
  ),
  preset(
    'locations',
    'Locations',
    'map-marker-outline',
    note('Want to try', checklist()),
    note('Favourites', makeTableSegment(['Place', 'Order this'], ['', ''])),
    note('Links', makeLinkSegment()),
  ),
  preset(
    'meeting',
    'Meeting',
    'account-multiple-outline',
    note('Who’s there', makeTextSegment()),
    note('Agenda', makeListSegment('numbered')),
    note('Notes', makeTextSegment()),
    note('Decisions', callout()),
    note('Follow-ups', checklist()),
  ),
  preset(
    'client-brief',
    'Client brief',
    'briefcase-outline',
    note('The goal', callout()),
    note('Who it’s for', makeTextSegment()),
    note('Deliverables', makeTableSegment(['Deliverable', 'Format', 'Due'], ['', '', ''])),
    note('Key dates', timeline('')),
    note('Budget', sum()),
    note('References', makeLinkSegment()),
  ),
  preset(
    'edit-review',
    'Edit review',
    'filmstrip',
    note('Version', makeLinkSegment()),
    note('Notes by timecode', timeline('00:00')),
    note('Fixed', checklist()),
    note('Big picture', {
      id: newId(),
      type: 'columns',
      left: makeColumnSide('Working'),
      right: makeColumnSide('Not yet'),
    }),
  ),
  preset(
    'event',
    'Event',
    'party-popper',
    note('The day', timeline('')),
    note('Where', makeTextSegment()),
    note('Guest list', checklist()),
    note('To bring', checklist()),
    note('Costs', sum()),
  ),
  preset(
    'meal-plan',
    'Meal plan',
    'pot-steam-outline',
    note(
      'This week',
      makeTableSegment(
        ['Day', 'Dinner'],
        ...['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'].map((day) => [day, '']),
      ),
    ),
    note('Shopping', checklist()),
    note('Ideas for later', makeTextSegment()),
  ),
  preset(
    'gift-list',
    'Gift list',
    'gift-outline',
    note('', heading('Person'), checklist(), heading('Another person'), checklist()),
    note('Links', makeLinkSegment()),
    note('Spent', sum()),
    note('Keep it secret', callout()),
  ),
  preset(
    'budget',
    'Budget',
    'cash',
    note('Coming in', sum()),
    note('Bills', sum()),
    note('Spending', sum()),
    note('Saving for', checklist()),
  ),
  preset(
    'run-sheet',
    'Run sheet',
    'clipboard-list-outline',
    note('Call times', timeline('')),
    note('Crew', makeTableSegment(['Role', 'Name', 'Phone'], ['', '', ''])),
    note('Shot list', checklist()),
    note('Locations', makeTextSegment()),
    note('If plans change', callout()),
  ),
  preset(
    'workout',
    'Workout',
    'dumbbell',
    note(
      'Weights',
      makeTableSegment(
        ['Exercise', 'Sets', 'Reps', 'Weight'],
        ['Bench press', '', '', ''],
        ['Bicep curl', '', '', ''],
        ['Tricep pushdown', '', '', ''],
      ),
    ),
    note('Cardio', checklist('Cardio for 30 minutes')),
    note('Notes', makeTextSegment()),
  ),
];

const preset = (
  id: string,
  name: string,
  md: MaterialIcon,
  ...blocks: NoteTemplate[]
): BuiltInPreset => ({ id, name, md, blocks });

const note = (title: string, ...segments: Segment[]): NoteTemplate => ({ title, segments });

const checklist = (text = '') => makeListSegment('checklist', [text]);
const sum = () => makeRowSegment('sum');
const callout = () => makePageSegment('callout');
const heading = (text: string): Segment => ({ id: newId(), type: 'heading', level: 2, text });
const timeline = (...labels: string[]): Segment => ({
  id: newId(),
  type: 'timeline',
  items: labels.map((label) => ({ ...makeRow('timeline'), label })),
});
