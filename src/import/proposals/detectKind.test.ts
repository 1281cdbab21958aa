import { expect, it } from 'vitest';
import { parseText } from '@/import/text/parseText';
import { detectKind } from './detectKind';

it.each([
  ['run-sheet', 'Call times, unit base and wardrobe'],
  ['run-sheet', 'Parking and makeup\n7:00 Start\n8:00 Shoot\n9:00 Break'],
  ['blank', 'Call time, call times and parking'],
  ['schedule', 'Day 1 scene 3\nDay 2 sc. 4\nCall time, unit base, wardrobe'],
  ['schedule', 'Shot 1, shot 2, shot 3, scene 4'],
  ['meeting', 'The agenda\nAttendees: Ana'],
  ['blank', 'The agenda'],
  ['trip', 'Hotel, flight and check-in'],
  ['blank', 'Ingredients:\n- plums\n- eggs'],
  ['recipe', 'Ingredients:\n- plums\n\nPreparation:\n- Bake'],
])('finds a %s in %j', (kind, text) => {
  expect(detectKind(parseText(text, { type: 'text', name: 'a.txt' }))).toBe(kind);
});
