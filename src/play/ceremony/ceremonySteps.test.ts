import { expect, it } from 'vitest';
import { ceremonySteps } from './ceremonySteps';

it.each([
  ['common', 350, 0, [1300]],
  ['epic', 900, 3, [1850]],
  ['legendary', 1600, 6, [2550, 3500, 4400]],
  ['mythic', 2600, 9, [3550, 4300, 5050, 5800, 6600]],
] as const)(
  'opens the doors for a %s gem after %i ms and %i knocks',
  (rarity, doors, knocks, bursts) => {
    const steps = ceremonySteps(rarity);
    expect(steps).toMatchObject({ doors, bursts });
    expect(steps.rumble).toHaveLength(knocks);
  },
);
