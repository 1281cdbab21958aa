import { describe, expect, it } from 'vitest';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { appendSpoken } from './appendSpoken';
import { applyVoiceCommand } from './applyVoiceCommand';
import { parseVoiceCommand } from './parseVoiceCommand';

const DAY = '2026-03-02';

it.each([
  ['', '  hello \n world ', 'Hello world'],
  ['Milk', 'eggs', 'Milk eggs'],
  ['Done.  ', 'next step', 'Done. Next step'],
  ['Milk\n', 'eggs', 'Milk\neggs'],
  ['Milk ', ' ', 'Milk '],
])('joins %j and %j', (text, words, joined) => expect(appendSpoken(text, words)).toBe(joined));

const list = { kind: 'list', listKind: 'checklist', title: '', items: [], pinned: false } as const;
const note = { kind: 'note', title: '', text: '', pinned: false } as const;

it.each([
  [
    'Make a shopping list with milk, eggs and bread.',
    { ...list, title: 'Shopping', items: ['milk', 'eggs', 'bread'] },
  ],
  [
    'Please can you make me a new pinned checklist called Weekend: tidy garage; then wash car',
    { ...list, title: 'Weekend', items: ['tidy garage', 'wash car'], pinned: true },
  ],
  ['make a numbered list called steps', { ...list, listKind: 'numbered', title: 'Steps' }],
  [
    'Start a bulleted list of apples and pears',
    { ...list, listKind: 'bullets', items: ['apples', 'pears'] },
  ],
  ['set up a to-do list', { ...list, title: 'To do' }],
  [
    'make a list called Fish with chips with peas',
    { ...list, title: 'Fish', items: ['chips with peas'] },
  ],
  ['Hey make a list with a sandwich', { ...list, items: ['a sandwich'] }],
  ['Hey, make a list with milk', null],
  ['make a list', null],
  ['make a note', null],
  ['write a note saying call the vet', { ...note, text: 'call the vet' }],
  [
    'create a pinned note called Trip that says bring maps',
    { ...note, title: 'Trip', text: 'bring maps', pinned: true },
  ],
  [
    'add milk and eggs to my shopping list',
    { kind: 'add', to: 'shopping', items: ['milk', 'eggs'] },
  ],
  [
    'Could you please add salt, pepper and sugar onto Baking.',
    { kind: 'add', to: 'baking', items: ['salt', 'pepper', 'sugar'] },
  ],
  ['Ana will add more on Monday', null],
])('understands %s', (said, command) => expect(parseVoiceCommand(said)).toEqual(command));

describe('a command', () => {
  const shopping = (id: string, ...texts: string[]) =>
    aNote(id, { title: ' Shopping ', segments: [aChecklist(id, texts)] });
  const data = noteData([shopping('upper', 'Rice'), shopping('lower', 'Tea', ' ')]);
  const apply = (said: string, mayChange = (_id: string) => true) => {
    const command = parseVoiceCommand(said);
    return command && applyVoiceCommand(data, command, DAY, 5, mayChange);
  };
  const items = (applied: ReturnType<typeof apply>) =>
    applied?.data.blocks[applied.blockId]?.segments.flatMap((segment) =>
      segment.type === 'checklist' ? segment.items.map(({ text, done }) => [text, done]) : [],
    );

  it('adds to the lowest list of that name which the user may change', () => {
    const added = apply('add milk to shopping');
    expect(added?.blockId).toBe('lower');
    expect(items(added)).toEqual([
      ['Tea', false],
      ['milk', false],
    ]);
    expect(apply('add milk to shopping', (id) => id !== 'lower')?.blockId).toBe('upper');
    expect(apply('add milk to shopping', () => false)).toBeNull();
    expect(apply('add milk to my grocery list')).toBeNull();
  });

  it('makes a note at the top of the day', () => {
    const made = apply('make a pinned packing list');
    expect(made?.data.days[DAY]).toEqual([made?.blockId, 'upper', 'lower']);
    expect(made?.data.blocks[made.blockId]).toMatchObject({ title: 'Packing', pinned: true });
    expect(items(made)).toEqual([['', false]]);
  });
});
