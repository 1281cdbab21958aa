import { it } from 'vitest';
import { stormOfPeople } from './storm';

it('loses no word of people who share notes, and doubles none', { timeout: 600_000 }, async () => {
  for (let seed = 1; seed <= 2; seed += 1) await stormOfPeople(seed, 250);
});
