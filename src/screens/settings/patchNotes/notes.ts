export type PatchNote = {
  /** The release, unique in its list. */
  readonly build: string;
  readonly date: string;
  /** Keep each note true: change or delete it together with its feature. */
  readonly notes: readonly string[];
};

/** The releases of Vellumary, the newest first. */
export const PATCH_NOTES: readonly [PatchNote, ...PatchNote[]] = [
  {
    build: '1.0.0 (24) · Play beta',
    date: '1 January 2027',
    notes: [
      'Share a note or a page: they tick it, you see it',
      'Let people write along, or only look on',
      'Every theme talks in its own voice now. Some don’t stop',
      'Themes bring ticks, marks and skies of their own',
      'Pull Today down and see what the squiggle does',
      'Crazy Style makes a game of your list. It’s off until you dare',
      'Keep a streak, and miss a day a week without losing it',
      'Gem themes are found, never sold',
      'Small games and cards wait below today’s notes',
      'Sir Vuvazeruvud has moved in. He chops, fishes and cooks badly',
      'Bring in Word, Excel, PDF or a web page, and look before it’s kept',
      'In the browser, Vellumary opens without a network',
      'Print a page, or make a book of your days',
      'New here? The introduction takes a minute',
    ],
  },
  {
    build: '1.0.0 (23) · Play beta',
    date: '18 December 2026',
    notes: [
      'Backups & Export is here: everything you write is yours to take along',
      'Back Up Weekly keeps the last 8 copies without being asked',
      'Restore… brings back what’s missing and leaves the rest alone',
      'Export Backup puts it all in one file, photos too',
      'If a note can’t be read, it’s set aside and never deleted',
    ],
  },
  {
    build: '1.0.0 (22) · Play beta',
    date: '9 December 2026',
    notes: [
      'Widgets: Today’s notes on your home screen',
      'Tick things off on the Checklist widget without opening anything',
      'Locked pages keep their words out of widgets',
      'Write a time in a checklist item and Vellumary reminds you then',
      'Done or Snooze, right on the reminder',
      'Check In tells you in the evening what’s still open',
    ],
  },
  {
    build: '1.0.0 (21) · Play beta',
    date: '27 November 2026',
    notes: [
      'Add a place to a note and open it in Maps',
      'Search for somewhere, or use where you are',
      'A place knows its sunrise, its sunset and its golden hour',
      'Scan for Places finds the places you named on a page',
      'Vellumary asks where you are only when you want it to know',
    ],
  },
  {
    build: '1.0.0 (20) · Play beta',
    date: '16 November 2026',
    notes: [
      'Photos in notes, from the camera or the ones you have',
      'Tap a photo to see it large',
      'Photos take captions',
      'Give a page a cover photo',
      'Photos are made smaller, so your phone stays roomy',
      'Where a photo was taken isn’t kept with it',
    ],
  },
  {
    build: '1.0.0 (19) · Play beta',
    date: '6 November 2026',
    notes: [
      'Tap the microphone and say it instead',
      'Your voice is understood on your phone and stays there',
      'Share text from another app and it lands in a note',
      'Come back to Vellumary and the keyboard is up already',
    ],
  },
  {
    build: '0.9.0 (18) · Play beta',
    date: '26 October 2026',
    notes: [
      'Send a note as text that looks right in Messages',
      'Or send it as a picture, dressed up as a card',
      'Add to Calendar puts a page’s plan in your own calendar',
      'Send a page as Markdown for other notes apps',
      'Nothing from a locked page is sent before you prove it’s you',
    ],
  },
  {
    build: '0.9.0 (17) · Play beta',
    date: '15 October 2026',
    notes: [
      'Lock a page behind your fingerprint, face or screen lock',
      'Lock Vellumary as a whole, if you’d rather',
      'Locked pages close again when you leave',
      'Wrote a password? Vellumary offers to put that note behind a lock',
      'Notifications can say that Vellumary is locked instead of your words',
    ],
  },
  {
    build: '0.9.0 (16) · Play beta',
    date: '2 October 2026',
    notes: [
      'Settings, and each one works the moment you flip it',
      'Focus Mode leaves only the note you’re writing in sight',
      'Low Sensory: black and white, calm, nothing extra',
      'Reduce Motion swaps the hops for gentle fades',
      'Privacy says what stays on this phone and what can leave it',
    ],
  },
  {
    build: '0.9.0 (15) · Play beta',
    date: '21 September 2026',
    notes: [
      'Search finds your words while you’re still typing them',
      'Tap a result and land right at the word',
      'Look only in pages, checklists or saved notes',
      'Your last searches wait for you, until you clear them',
    ],
  },
  {
    build: '0.9.0 (14) · Play beta',
    date: '10 September 2026',
    notes: [
      'Notes can come back on the days you pick',
      'Weekly, fortnightly, monthly or once a year',
      'Repeating checklists come back unticked',
      'A nudge at 8 am on the day, if you want one',
      'Repeating Notes in Settings lists them all, and stops any of them',
    ],
  },
  {
    build: '0.9.0 (13) · Play beta',
    date: '28 August 2026',
    notes: [
      'Give a page a date and it shows on Today on the day',
      'Trips can last several days',
      '“12 days to go”: pages can count down on Today',
      'Running late? Push the whole plan back at once',
      'Copy a page for a new date, ticks cleared',
    ],
  },
  {
    build: '0.9.0 (12) · Play beta',
    date: '17 August 2026',
    notes: [
      'Pages get headings: type # and a space',
      'Type --- for a quiet line between things',
      'Callouts, for the thing nobody should miss',
      'Start a line with > to quote somebody',
      'Toggles tuck the details away',
      'The block guide shows what each one is for',
    ],
  },
  {
    build: '0.9.0 (11) · Play beta',
    date: '5 August 2026',
    notes: [
      'Tables of up to four columns',
      'Wide tables scroll sideways',
      'Call or text people straight from a table',
      'Two columns for pros and cons',
      'Sketch with a finger, in three inks',
    ],
  },
  {
    build: '0.9.0 (10) · Play beta',
    date: '24 July 2026',
    notes: [
      'Calendar shows your month, and which days hold notes',
      'Still Open gathers what you didn’t tick this past week',
      'Carry it over to today, or leave it be',
      'Open any day and write on it, tomorrow included',
      'On Sundays, a look back at your week',
    ],
  },
  {
    build: '0.9.0 (9) · Play beta',
    date: '13 July 2026',
    notes: [
      'Folders for pages, each with a colour and an emoji',
      'A page can sit in more than one folder',
      'Tags, for everything that doesn’t fit a folder',
      'Sort pages by date, by last edit or from A to Z',
    ],
  },
  {
    build: '0.9.0 (8) · Play beta',
    date: '1 July 2026',
    notes: [
      'Save a page as a template and start the next one from it',
      'Keep the words, or just the layout',
      'Move a note to a page and leave a line behind on its day',
      'Every move comes with an Undo',
    ],
  },
  {
    build: '0.9.0 (7) · Play beta',
    date: '19 June 2026',
    notes: [
      'Tablets get a sidebar with your pinned pages',
      'A keyboard reaches every tab, a new note and a new page',
      'Vellumary runs in the browser too',
      'Text is as large as you set it on your phone',
      'Screen readers can move list items up and down',
    ],
  },
  {
    build: '0.9.0 (6) · Play beta',
    date: '8 June 2026',
    notes: [
      'Undo takes back one step at a time',
      'Deleted a note? It’s one tap away for 8 seconds',
      'Drag list items where they belong',
      'Undo puts you back where you were writing',
    ],
  },
  {
    build: '0.9.0 (5) · Play beta',
    date: '29 May 2026',
    notes: [
      'Notes are saved while you type',
      'Close Vellumary in the middle of a word and the word is still there',
      'If your notes ever get damaged, the last good copy steps in',
      'When your phone is full, Vellumary says so and keeps trying',
    ],
  },
  {
    build: '0.9.0 (4) · first Play beta',
    date: '14–18 May 2026',
    notes: [
      'Hello! Write on Today, and tomorrow starts with a fresh page',
      'Type “Buy milk, eggs and bread” and get a checklist',
      'Start lines with a time and get a plan for the day',
      'The plan marks what’s on now',
      'Type amounts and they add themselves up',
      'Split the bill between friends in one tap',
      'Count coffees, laps or votes with a tally',
      'Keep a log, with every row stamped when you write it',
      'Names, times and amounts go bold by themselves',
      'Notes without a name get a short title',
      'Undo on Smart Format’s message gives you your own words back',
      'Turn off any part of Smart Format that isn’t for you',
      'Poems are left alone',
      'Type [] and a space for a checklist',
      'Type - and a space for bullets',
      'Type 1. and a space for numbers that keep count',
      'Tick something off and it scribbles out',
      'Shopping lists can be sorted by aisle',
      'Remove repeats from a long list in one go',
      'Turn a checklist into bullets, and back again',
      'Swipe a note right to keep it in Saved',
      'Swipe a note left to let it go',
      'Saved notes wear a stamp that says where they’re from',
      'Pin a note to the top of Today',
      'Move a note to tomorrow when today is full',
      'Pages stay put while the days move on',
      'Links, numbers and addresses in a note can be tapped',
      'Link Cards show a link’s title and picture, once you turn them on',
      'Light, dark, or whatever your phone does',
      'The clock reads 12 or 24 hours, just like your phone’s',
      'No account needed',
      'No ads either',
    ],
  },
  {
    build: '0.8.0 · dev 61',
    date: '2 May 2026',
    notes: [
      'The day ends with a line that knows what kind of day it was',
      'Wind-down can dim Today a little in the evening',
      'It asks if there’s anything for tomorrow',
      'Fun Extras can be switched off. No hard feelings',
      'Empty pages have something to say',
    ],
  },
  {
    build: '0.7.0 · dev 34',
    date: '11 April 2026',
    notes: [
      'The logo is drawn, and it hops',
      'Today, Pages, Calendar and Saved each have a tab',
      'The bar above the keyboard adds a block where you’re writing',
      'Tap + to see what else a note can hold',
      'Little taps you can feel, or not: Haptics is up to you',
      'Tap a note anywhere and write on from there',
    ],
  },
  {
    build: '0.6.0 · dev 8',
    date: '20 March 2026',
    notes: ['Tap Start typing and type. That’s all there is to learn'],
  },
];

/** The releases of the application it grew out of. */
export const RUVO_PATCH_NOTES: readonly PatchNote[] = [
  {
    build: 'Ruvo · Goodbye',
    date: '6 March 2026',
    notes: [
      'Ruvo becomes Vellumary',
      'Notes from Ruvo open in Vellumary',
      'Backups from Ruvo can still be imported',
    ],
  },
  {
    build: 'Ruvo · Pages',
    date: '13 February 2026',
    notes: [
      'Some things last longer than a day, so they get a page',
      'Pages hold as many notes as you like',
      'Colours, so you find the right one at a glance',
      'An emoji for every page that wants one',
    ],
  },
  {
    build: 'Ruvo · Saved',
    date: '23–25 January 2026',
    notes: [
      'Notes worth keeping get a place of their own',
      'A saved note stays on its day too',
      'Delete the day and the saved note stays',
      'Search looks through your saved notes as well',
    ],
  },
  {
    build: 'Ruvo · Lists',
    date: '9 January 2026',
    notes: [
      'Checklists, bullets and numbers',
      'Return starts the next item',
      'Backspace on an empty item takes it away',
      'A finished list looks finished',
    ],
  },
  {
    build: 'Ruvo · One page',
    date: '12 December 2025',
    notes: [
      'One page for today',
      'A new day, a new page',
      'Yesterday’s page is kept, never overwritten',
      'Everything you write stays on your phone',
    ],
  },
];
