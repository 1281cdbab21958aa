import { it } from 'vitest';
import { stormOfPeople } from './storm';

it('keeps every word once while several people edit shared notes at random', {
  timeout: 600_000,
}, async () => {
  for (let seed = 1; seed <= 2; seed += 1) await stormOfPeople(seed, 250);
});
