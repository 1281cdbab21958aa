import { describe, expect, it } from 'vitest';
import type { ImportDoc, ImportNode, ImportSource } from '@/import/importDoc';
import { parseText } from '@/import/text/parseText';
import type { Segment } from '@/model/records';
import { buildProposal } from './buildProposal';
import type { ImportKind, ProposalSection } from './proposal';
import { proposalBlocks } from './proposalBlocks';

const FILE: ImportSource = { type: 'text', name: 'plan.txt' };
const read = (text: string) => parseText(text, FILE);
const docOf = (...nodes: ImportNode[]): ImportDoc => ({ source: FILE, nodes });
const table = (...rows: string[]): ImportNode => ({
  type: 'table',
  rows: rows.map((row) => row.split('|')),
});

/** The content of a segment as plain text, row by row. */
function inWords(segment: Segment): string {
  switch (segment.type) {
    case 'text':
    case 'callout':
      return segment.text;
    case 'table':
      return segment.items.map(({ cells }) => cells.join('|')).join('\n');
    case 'timeline':
      return segment.items.map(({ label, text }) => `${label} → ${text}`).join('\n');
    case 'checklist':
      return segment.items.map(({ text, done }) => `${done ? '✓' : '○'} ${text}`).join('\n');
    case 'numbered':
      return segment.items.map(({ text }, index) => `${index + 1}. ${text}`).join('\n');
    case 'bullets':
      return segment.items.map(({ text }) => `• ${text}`).join('\n');
    case 'location':
      return segment.name;
    case 'link':
      return segment.url;
    case 'columns':
      return [segment.left, segment.right]
        .map(({ title, items }) => `${title}: ${items.map(({ text }) => text).join()}`)
        .join(' | ');
    default:
      return segment.type;
  }
}

const contentOf = ({ title, segments }: Pick<ProposalSection, 'title' | 'segments'>) =>
  [title, ...segments.map(inWords)].join('\n');

/** The proposal as its notes would read, with an empty line between them. */
function proposed(doc: ImportDoc, kind?: ImportKind) {
  const { sections, ...rest } = buildProposal(doc, kind);
  return { ...rest, notes: sections.map(contentOf).join('\n\n') };
}

const CALL_SHEET = `Page 1 of 3
SUNNY HILL
Thursday, 4 March 2027

Call times
07:00 Crew call
08:30 Talent to makeup
9:15 am Nearest hospital is visited

Crew
Director: Ana Lopes 0171 234567
Location: Mill Lane 4
Gaffer - Ben

Nearest hospital: St Mary
Sunrise 06:41
Bring boots.

Confidential`;

describe('a call sheet', () => {
  const proposal = buildProposal(read(CALL_SHEET));

  it('is recognised, and titled by its first heading', () => {
    expect(proposal).toMatchObject({
      kind: 'run-sheet',
      title: 'SUNNY HILL',
      subtitle: 'Thursday, 4 March 2027',
      leftover: ['Bring boots.'],
    });
  });

  it('becomes a note each for times, people and places, and leaves out page numbers', () => {
    expect(proposal.sections.map(contentOf)).toEqual([
      'Call times\n07:00 → Crew call\n08:30 → Talent to makeup\n09:15 → Nearest hospital is visited',
      'Crew\nRole|Name|Phone\nDirector|Ana Lopes|0171 234567\nGaffer|Ben|',
      'Locations\nMill Lane 4',
      'Weather\nSunrise 06:41',
      'Safety\nNearest hospital: St Mary',
      'Page footer text\nPage 1 of 3\nConfidential',
    ]);
    expect(proposal.sections.map(({ include }) => include).lastIndexOf(true)).toBe(4);
  });

  it('keeps the times of each day apart, and the hyphens in roles', () => {
    const text = `Saturday
07:00 Crew call
Sunday:
08:00 Talent

Cast and crew
Make-up: Chloé Dubois
Set-up - Ben`;
    expect(proposed(read(text), 'run-sheet').notes).toBe(`Saturday
07:00 → Crew call

Sunday
08:00 → Talent

Cast and crew
Role|Name
Make-up|Chloé Dubois
Set-up|Ben`);
  });

  it('puts all people into one table, whatever order their columns have', () => {
    const doc = docOf(
      table('Name|Position|Mobile|Call|Email', 'Ana|Director|0171 234567|07:00|ana@example.com'),
      table('Role|Name', 'Gaffer|Ben'),
    );
    expect(proposed(doc, 'run-sheet').notes).toBe(
      `Crew
Role|Name|Phone|Call · Email
Director|Ana|0171 234567|07:00 · ana@example.com
Gaffer|Ben||`,
    );
  });
});

describe('a recipe', () => {
  const PIE = `Ingredients
- 500 g plums
- 2 eggs

Method
1 Stone the plums.
Step 2: Beat the eggs.
10 minutes later, bake.

Tips
Serve warm.`;

  it('is read from its headings, none of which becomes the title', () => {
    expect(proposed(read(PIE))).toMatchObject({
      kind: 'recipe',
      title: 'plan.txt',
      notes: `Ingredients
○ 500 g plums
○ 2 eggs

Method
1. Stone the plums.
2. Beat the eggs.
3. 10 minutes later, bake.

Tips
Serve warm.`,
    });
    expect(proposed(read(`Plum pie\n\n${PIE}`)).title).toBe('Plum pie');
  });

  it('from the structured data of a web page ignores the rest of the page', () => {
    const url = 'https://example.com/pie';
    const recipe = {
      name: 'Plum pie',
      ingredients: ['Plums'],
      steps: ['Bake.'],
      totalTime: '1 hr',
    };
    const doc: ImportDoc = {
      source: { type: 'link', name: 'example.com', url },
      nodes: [{ type: 'para', text: 'My grandmother …' }],
      recipe: { ...recipe, author: 'Ana', site: 'Pies' },
    };
    expect(proposed(doc)).toMatchObject({
      title: 'Plum pie',
      subtitle: 'By Ana · From Pies',
      leftover: [],
      notes: `At a glance
Serves:  | Time: 1 hr

Ingredients
○ Plums

Method
1. Bake.

From
${url}`,
    });
    expect(proposed(doc, 'blank').notes).toBe('');
    const shared = { ...doc, title: 'For Sunday', remark: 'Buy more plums!' };
    expect(proposed(shared)).toMatchObject({
      title: 'For Sunday',
      notes: expect.stringMatching(/^Notes\nBuy more plums!\n\nAt a glance/),
    });
  });
});

it('makes a timeline of each shooting day, with its shots below', () => {
  const doc = docOf(
    { type: 'heading', level: 1, text: 'Day 1' },
    { type: 'para', text: '07:00 Crew call\nScene 4 kitchen\nShot 2 close' },
    table('Time|What', '8:00|Rehearsal', '9:00|Scene 4'),
    { type: 'heading', level: 1, text: 'Day 2' },
    { type: 'para', text: 'Fri: travel\nPack lightly' },
  );
  expect(proposed(doc)).toMatchObject({
    kind: 'schedule',
    title: 'plan.txt',
    leftover: ['Pack lightly'],
    notes: `Day 1
07:00 → Crew call
 → Time · What
08:00 → Rehearsal
09:00 → Scene 4

Shot list
○ Scene 4 kitchen
○ Shot 2 close

Day 2
Fri → travel`,
  });
  const shots = 'Saturday\nShot 1 the lake\nShot 2 a boat\n\nSunday\nScene 3 kitchen\nShot 3 a cup';
  expect(proposed(read(shots))).toMatchObject({
    kind: 'schedule',
    title: 'plan.txt',
    notes: `Saturday
○ Shot 1 the lake
○ Shot 2 a boat

Sunday
○ Scene 3 kitchen
○ Shot 3 a cup`,
  });
});

it('turns each part of a meeting’s minutes into the right segment', () => {
  const minutes = `Spring fair

Attendees
Ana, Ben

Agenda
1. Stalls
2) Music

Decisions
No plastic.

Action items
Call the band

Any other business
The gate squeaks.`;
  expect(proposed(read(minutes))).toMatchObject({
    kind: 'meeting',
    title: 'Spring fair',
    notes: `Attendees
Ana, Ben

Agenda
1. Stalls
2. Music

Decisions
No plastic.

Action items
○ Call the band

Any other business
The gate squeaks.`,
  });
});

it('separates the bookings of a trip from its times', () => {
  const trip = `Lisbon

Itinerary
Flight: BA 12
Hotel Mar
Sat 6 - Arrival
10:00 Check-in
Take the blue bag`;
  const { kind, notes } = proposed(read(trip));
  expect(kind).toBe('trip');
  expect(notes).toBe(`Itinerary
Sat 6 → Arrival
10:00 → Check-in

Bookings
Booking|Details
Flight|BA 12
Hotel|Mar

Itinerary
Take the blue bag`);
});

it('keeps the days of a trip above their hours, and a heading without anything below', () => {
  const { notes, leftover } = proposed(
    docOf(
      { type: 'para', text: 'Lisbon' },
      { type: 'heading', level: 2, text: 'Saturday' },
      { type: 'para', text: '10:00 Check-in' },
      { type: 'heading', level: 2, text: 'Sunday' },
      { type: 'para', text: '9:00 Boat' },
      { type: 'heading', level: 2, text: 'Bring sun cream' },
    ),
    'trip',
  );
  expect(notes).toBe('Saturday\n10:00 → Check-in\n\nSunday\n09:00 → Boat');
  expect(leftover).toEqual(['Bring sun cream']);
});

describe('any other document', () => {
  it('keeps its lists, its tables and its words, and drops nothing', () => {
    const doc = docOf(
      { type: 'para', text: 'Garden' },
      { type: 'list', ordered: false, items: ['Roses', 'Beans'] },
      { type: 'list', ordered: true, items: ['Dig'] },
      { type: 'heading', level: 2, text: 'Costs' },
      table('What|Each|Count|Sum|Shop|When', 'Seeds|2|3|6||May'),
      table('8:00|Open', '9:00|Sow'),
      { type: 'heading', level: 2, text: 'Later' },
    );
    expect(proposed(doc)).toMatchObject({
      kind: 'blank',
      title: 'Garden',
      leftover: ['Later'],
      notes: `Notes
• Roses
• Beans
1. Dig

Costs
What|Each|Count|Sum · Shop · When
Seeds|2|3|6 · – · May

Costs 2
08:00 → Open
09:00 → Sow`,
    });
  });

  it('leaves each lesson of a timetable on its day', () => {
    const doc = docOf(
      { type: 'para', text: 'School' },
      table('|Mon|Tue|Wed|Thu|Fri', '8:00|Maths||Art|Music|', '9:00||||Sport|Sport'),
    );
    expect(proposed(doc).notes).toBe(`Notes
 → Mon · Tue · Wed · Thu · Fri
08:00 → Maths · – · Art · Music
09:00 → – · – · – · Sport · Sport`);
  });

  it('keeps the items of a list apart from a remark below it', () => {
    const text = `Summer fair\n\nThe hall is booked.\n
Action items\nAnna: book the castle\nJoe: call the band\nMia: print flyers by Friday\n
Next meeting: 9 April, 7 pm`;
    expect(proposed(read(text)).notes).toBe(`Notes
The hall is booked.

Action items
○ Anna: book the castle
○ Joe: call the band
○ Mia: print flyers by Friday
Next meeting: 9 April, 7 pm`);
  });

  it('keeps the numbers of a list that goes on below a paragraph', () => {
    const text =
      'Dough\n\n1. Mix.\n\n2. Knead.\n\nNow it has to rest for an hour.\n\n3. Roll it out.\n4. Bake.\n\n1. Eat.';
    expect(proposed(read(text), 'blank').notes).toBe(
      'Notes\n1. Mix.\n2. Knead.\nNow it has to rest for an hour.\n3. Roll it out.\n4. Bake.\n1. Eat.',
    );
  });

  it('keeps its order around a table, and each heading once', () => {
    const doc = docOf(
      { type: 'para', text: 'Dear Ana' },
      { type: 'heading', level: 2, text: 'Costs' },
      { type: 'para', text: 'This is what we need.' },
      table('What|Each', 'Seeds|2'),
      { type: 'para', text: 'Kind regards' },
    );
    expect(proposed(doc).notes).toBe(
      'Costs\nThis is what we need.\nWhat|Each\nSeeds|2\nKind regards',
    );
  });

  it('joins the rows of a table that are far apart on paper', () => {
    const doc = docOf(
      { type: 'heading', level: 1, text: 'Plan' },
      table('8:00|Open'),
      table('9:00|Sow'),
      { type: 'para', text: 'Rain or shine' },
      table('Seeds|3'),
    );
    const { notes } = proposed({ ...doc, source: { type: 'pdf', name: 'a.pdf' } }, 'blank');
    expect(notes).toBe('Notes\n08:00 → Open\n09:00 → Sow\nRain or shine\nSeeds|3');
  });

  it('may be empty, and still names its source', () => {
    const proposal = buildProposal(docOf());
    expect(proposal).toMatchObject({ title: 'plan.txt', sections: [], leftover: [] });
    expect(proposalBlocks(proposal).map(contentOf)).toEqual(['\nImported from plan.txt']);
  });
});

it.each<[what: string, doc: ImportDoc, title: string, notes: string]>([
  [
    'a plain list',
    read('Groceries\nMilk\nEggs\nBread\nButter'),
    'Groceries',
    'Notes\n○ Milk\n○ Eggs\n○ Bread\n○ Butter',
  ],
  ['a list without a title', read('- [x] Milk\n- Eggs'), 'plan.txt', 'Notes\n✓ Milk\n○ Eggs'],
  [
    'a numbered list with boxes',
    read('Packing\n1. [x] Map\n2. [ ] Tent'),
    'Packing',
    'Notes\n✓ Map\n○ Tent',
  ],
  [
    'things without any marks',
    read('Milk\nEggs\nBread'),
    'plan.txt',
    'Notes\n○ Milk\n○ Eggs\n○ Bread',
  ],
  [
    'groups under a title',
    read('To pack\n\nClothes\nSocks\nShirts\n\nPapers\nTickets\nMap'),
    'To pack',
    'Clothes\n• Socks\n• Shirts\n\nPapers\n• Tickets\n• Map',
  ],
  [
    'a shopping list in groups',
    read('Shopping\n\nDairy\nMilk\nButter\nYoghurt\n\nBakery\nBread\nCroissants'),
    'Shopping',
    'Dairy\n○ Milk\n○ Butter\n○ Yoghurt\n\nBakery\n○ Bread\n○ Croissants',
  ],
  [
    'groups without one',
    read('Clothes:\n- Socks\nPapers:\n- Tickets'),
    'plan.txt',
    'Clothes\n○ Socks\n\nPapers\n○ Tickets',
  ],
  [
    'a workbook of several sheets',
    docOf(
      { type: 'table', name: 'May', rows: [['Rent', '900']] },
      { type: 'table', name: 'June', rows: [['Rent', '950']] },
    ),
    'plan.txt',
    'May\nRent|900\n\nJune\nRent|950',
  ],
])('never uses an item as the title of %s', (_, doc, title, notes) => {
  expect(proposed(doc)).toMatchObject({ title, notes, leftover: [] });
});

it('links to the web page once', () => {
  const url = 'https://example.com/pie';
  const recipe = { name: 'Pie', ingredients: ['Plums'], steps: [] };
  const doc: ImportDoc = { source: { type: 'link', name: 'example.com', url }, nodes: [], recipe };
  const proposal = buildProposal(doc);
  const titles = (sections: readonly ProposalSection[]) =>
    proposalBlocks({ ...proposal, sections }).map(({ title }) => title);
  expect(titles(proposal.sections)).toEqual(['Ingredients', 'From']);
  const unlinked = proposal.sections.map((section) => ({
    ...section,
    include: section.title !== 'From',
  }));
  expect(titles(unlinked)).toEqual(['Ingredients', 'Source']);
});

it('reads a table with more rows than a function can take arguments', () => {
  const rows = Array.from({ length: 130_000 }, () => ['9:00', 'Rehearsal']);
  const [calls] = buildProposal(docOf({ type: 'table', rows }), 'run-sheet').sections;
  expect(calls?.count).toBe(130_000);
});
