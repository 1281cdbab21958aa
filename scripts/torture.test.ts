import { expect, it } from 'vitest';
import { failEveryFileCall } from './torture/backupFailures';
import { damageNotes } from './torture/damage';
import { failEveryCall } from './torture/failures';
import { fillDisk } from './torture/fullDisk';
import { killWriters } from './torture/kills';

// Each of these throws an error if a note is lost. `npm run torture` runs them for longer.
it('loses no note when a file operation fails or the process is killed', {
  timeout: 600_000,
}, async () => {
  const kills = killWriters(120);
  await fillDisk();
  await damageNotes(100);
  expect(await failEveryFileCall()).toBeGreaterThan(3);
  expect(await failEveryCall()).toBeGreaterThan(100);
  await kills;
});
