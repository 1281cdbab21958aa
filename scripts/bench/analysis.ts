import { parse } from 'chrono-node';
import { analyzeAll } from '@/smart/analysis/analyzeAll';
import { rowsFor } from '../lib/compare.ts';

const ROUNDS = 40;

const LINES = `
Call the plumber, pay the rent and book flights
Dentist on Friday at 3pm
Buy milk, eggs and bread on the way home
Gym at 6am, work at 9am and dinner at 7pm
Lunch with Tom tomorrow at 1pm
Shopping: tomatoes, basil, 2 kg potatoes and a bottle of wine
The meeting with Jo moved from Tuesday to 12 March at 10:30
Remember to feed the cat and water the plants
I have been thinking about the garden and what we might plant there next year
Packing - passport, charger, sunscreen
Coffees today: 3
Rent due on the 1st, car service next Monday
`
  .trim()
  .split('\n');

/** The time that one line takes, over all lines many times. */
const timeForEach = (read: (line: string) => unknown) => () => {
  const start = performance.now();
  for (let round = 0; round < ROUNDS; round += 1) for (const line of LINES) read(line);
  return (performance.now() - start) / (ROUNDS * LINES.length);
};

function prepare() {
  return { close() {} };
}

export const analysisRows = rowsFor(prepare, {
  'Read a typed line, against finding its dates': () => ({
    ours: timeForEach((line) => analyzeAll(line)),
    peer: timeForEach((line) => parse(line)),
  }),
});
