import { makeListSegment, makeTableSegment, makeTextSegment } from '@/model/notes/makeBlock';
import type { Page, PageColor, Segment } from '@/model/records';
import { callout, checklist, log, sum, tally, timeline } from './sampleSegments';

// A household's notes, to try the application with. Each call gives them new ids.

export type SampleNote = {
  readonly title: string;
  readonly segment: Segment;
  readonly saved?: boolean;
};

export type SampleDay = { readonly daysBack: number; readonly notes: readonly SampleNote[] };

export type SamplePage = Pick<Page, 'title'> & {
  readonly emoji: string;
  readonly color?: PageColor;
  readonly tags: readonly string[];
  readonly folders: readonly string[];
  readonly notes: readonly SampleNote[];
};

export const todaysNotes = (): readonly SampleNote[] => [
  {
    title: 'Errands',
    segment: checklist(
      '✓ Return the library books',
      'Pick up the parcel',
      'Dog food, the big bag',
      'New bulb for the hall',
    ),
  },
  {
    title: 'My Note',
    segment: makeTextSegment(
      'Grandma arrives on **Friday** and stays until **Sunday**. Ask her for the plum cake recipe.',
    ),
  },
  {
    title: 'Day out with the kids',
    segment: timeline(
      ['9am', 'Swimming lesson'],
      ['11am', 'Market, then pancakes'],
      ['2pm', 'Football at the park'],
      ['6pm', 'Film night'],
    ),
  },
  {
    title: 'Puppy diary',
    segment: log(
      ['07:10', 'Breakfast, all of it'],
      ['12:30', 'Long walk by the river'],
      ['17:45', 'Learned to give a paw'],
    ),
  },
  {
    title: 'Chores this week',
    segment: tally(['Mia', 4], ['Ben', 3], ['Dad', 5]),
  },
  {
    title: 'Birthday party',
    segment: sum(['Balloons', '$12'], ['Cake', '$38.50'], ['Party bags', '$24']),
  },
  {
    title: 'Films to watch together',
    segment: makeListSegment('bullets', [
      'The one with the lighthouse',
      'Something with dragons',
      'Grandpa’s favourite western',
    ]),
  },
  {
    title: 'Pancakes',
    segment: makeListSegment('numbered', [
      'Whisk 2 eggs, 300 ml milk and 150 g flour',
      'Let the batter rest for 20 minutes',
      'Fry in butter until golden on both sides',
    ]),
    saved: true,
  },
  {
    title: 'School bag',
    segment: checklist('✓ Lunch box', '✓ Swimming things', 'Signed form', 'Recorder'),
  },
  {
    title: 'Morning round',
    segment: checklist('✓ Feed the cat', '✓ Water the tomatoes', '✓ Bins out', '✓ Walk the dog'),
  },
];

export const earlierDays = (): readonly SampleDay[] => [
  {
    daysBack: 1,
    notes: [
      {
        title: 'Phone calls',
        segment: checklist('✓ Dentist', 'Plumber about the tap', '✓ Aunt Rosa'),
      },
    ],
  },
  {
    daysBack: 2,
    notes: [
      {
        title: 'My Note',
        segment: makeTextSegment('Ben slept through the night. The new curtains help.'),
      },
    ],
  },
  {
    daysBack: 3,
    notes: [
      {
        title: 'Groceries',
        segment: checklist('✓ Milk', '✓ Apples', '✓ Rice', '✓ Coffee'),
      },
    ],
  },
  {
    daysBack: 5,
    notes: [
      {
        title: 'Garden',
        segment: checklist('✓ Mow the lawn', 'Mend the fence', '✓ Sow the radishes'),
      },
    ],
  },
  {
    daysBack: 7,
    notes: [
      {
        title: 'House reset',
        segment: checklist('✓ Change the sheets', '✓ Plan the meals', '✓ Clean the fridge'),
      },
    ],
  },
  {
    daysBack: 9,
    notes: [
      {
        title: 'Vet visit',
        segment: timeline(['10am', 'Vaccination'], ['11:30am', 'Treats from the pet shop']),
      },
      {
        title: 'For the vet',
        segment: checklist('Ask about the diet', '✓ Bring the vaccination card'),
      },
    ],
  },
  {
    daysBack: 12,
    notes: [
      {
        title: 'House rules for the sitter',
        segment: makeTextSegment('Bedtime at eight, one story each. The spare key is with Ana.'),
        saved: true,
      },
    ],
  },
  {
    daysBack: 15,
    notes: [
      {
        title: 'Car',
        segment: checklist('✓ Tyres', '✓ Wash', '✓ Book the service'),
      },
    ],
  },
  {
    daysBack: 20,
    notes: [
      {
        title: 'Spring cleaning',
        segment: checklist('✓ Windows', 'Attic', '✓ Wardrobe', 'Photo boxes'),
      },
    ],
  },
];

export const samplePages = (): readonly SamplePage[] => [
  {
    title: 'Weekend by the sea',
    emoji: '🏖️',
    color: 'teal',
    tags: ['family', 'summer'],
    folders: ['Trips'],
    notes: [
      {
        title: 'Plan',
        segment: timeline(
          ['Friday', 'Drive after school, fish and chips'],
          ['Saturday', 'Beach, lighthouse, ice cream'],
          ['Sunday', 'Late breakfast and home'],
        ),
      },
      {
        title: 'Packing',
        segment: checklist('✓ Swimsuits', 'Sun cream', 'Kite'),
      },
      {
        title: 'Costs',
        segment: sum(['Cottage', '$240'], ['Fuel', '$65']),
      },
    ],
  },
  {
    title: 'Coffee places',
    emoji: '☕',
    tags: ['town'],
    folders: ['Food'],
    notes: [
      {
        title: 'To try',
        segment: checklist('The kiosk at the station', 'The roastery by the canal'),
      },
      {
        title: 'Tried',
        segment: makeTableSegment(
          ['Place', 'Order'],
          ['Corner Bean', 'Flat white'],
          ['The Green Door', 'Iced latte'],
        ),
      },
    ],
  },
  {
    title: 'Workout A',
    emoji: '🏋️',
    color: 'orange',
    tags: ['gym'],
    folders: ['Fitness'],
    notes: [
      {
        title: 'Lifts',
        segment: makeTableSegment(
          ['Exercise', 'Sets', 'Reps', 'Weight'],
          ['Squat', '3', '8', '50 kg'],
          ['Bench press', '3', '8', '35 kg'],
          ['Row', '3', '10', '30 kg'],
        ),
      },
      {
        title: 'Afterwards',
        segment: checklist('Stretch for ten minutes'),
      },
    ],
  },
  {
    title: 'Workout B',
    emoji: '🤸',
    color: 'orange',
    tags: ['gym', 'home'],
    folders: ['Fitness'],
    notes: [
      {
        title: 'Circuit',
        segment: makeTableSegment(
          ['Exercise', 'Rounds', 'Time', 'Rest'],
          ['Plank', '3', '45 s', '15 s'],
          ['Lunges', '3', '60 s', '30 s'],
        ),
      },
    ],
  },
  {
    title: 'Market stall',
    emoji: '🧺',
    color: 'purple',
    tags: ['jam', 'summer'],
    folders: ['Work', 'Family'],
    notes: [
      {
        title: 'The day',
        segment: timeline(
          ['7am', 'Load the van'],
          ['8:30am', 'Set up the stall'],
          ['2pm', 'Pack up'],
        ),
      },
      {
        title: 'To bring',
        segment: checklist('✓ Price tags', 'Change for the till', 'Tablecloth'),
      },
      {
        title: 'Remember',
        segment: callout('The plum jam sells out first: put ten jars aside for Grandma.'),
      },
    ],
  },
  {
    title: 'Garden shed job',
    emoji: '🔨',
    tags: ['client'],
    folders: ['Work'],
    notes: [
      {
        title: 'Notes from the visit',
        segment: makeTextSegment(
          'Level ground, easy access from the lane. They want a green roof and a window to the south.',
        ),
      },
      {
        title: 'Quote',
        segment: sum(['Timber and roof', '$4,200'], ['Labour', '$6,500']),
      },
    ],
  },
  {
    title: 'Meals this week',
    emoji: '🍲',
    color: 'red',
    tags: ['kitchen'],
    folders: ['Food', 'Family'],
    notes: [
      {
        title: 'Dinners',
        segment: makeTableSegment(
          ['Day', 'Dinner'],
          ['Monday', 'Lentil soup'],
          ['Tuesday', 'Tacos'],
          ['Wednesday', 'Pasta with peas'],
          ['Thursday', 'Fried rice'],
          ['Friday', 'Pizza night'],
        ),
      },
    ],
  },
  {
    title: 'Gift ideas',
    emoji: '🎁',
    tags: ['birthdays'],
    folders: [],
    notes: [
      {
        title: 'Mia',
        segment: checklist('✓ Watercolours', 'Head torch'),
      },
      {
        title: 'Grandpa',
        segment: checklist('Bird book', 'Warm socks'),
      },
    ],
  },
];
