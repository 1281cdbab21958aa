// Fault injection: tries to make the application lose notes. `npm run torture [-- number of kills]` first tests the
// storage with kills, failing calls and damaged files. Then it runs storms, which are random tests of sync between
// several devices, until you stop it. `-- storm [seed]` only runs these, `-- people [seed]` only tests sharing, and
// `-- damage 100000` only damages databases.
import { failEveryFileCall } from './torture/backupFailures.ts';
import { damageNotes } from './torture/damage.ts';
import { failEveryCall } from './torture/failures.ts';
import { fillDisk } from './torture/fullDisk.ts';
import { killWriters } from './torture/kills.ts';
import { stormOfPeople } from './torture/people/storm.ts';
import { storm } from './torture/sync/storm.ts';

const ACTIONS = 250;

const [first = '1000', from] = process.argv.slice(2);
const seed = Number(from ?? Date.now() % 1e9);
if (first === 'damage') await damageMany(Number(from));
else if (first === 'people') await stormOn(stormOfPeople, 'of people who share');
else {
  if (first !== 'storm') await tortureStorage(Number(first));
  await stormOn(storm, 'on devices that sync');
}

async function tortureStorage(kills: number): Promise<void> {
  await fillDisk();
  console.log('A full disk: the user was told, and everything was saved once there was room.');
  console.log(`${await failEveryCall()} failing database calls: nothing was lost.`);
  console.log(`${await failEveryFileCall()} failing file calls: every backup stayed whole.`);
  await damageMany(kills);
  await killWriters(kills);
  console.log(`${kills} kills: no saved note was lost, and no file damaged.`);
}

async function damageMany(count: number): Promise<void> {
  await damageNotes(count);
  console.log(`${count} damaged databases: all opened, and whatever was lost was told.`);
}

async function stormOn(rage: typeof storm, where: string): Promise<never> {
  for (let storms = 1; ; storms += 1) {
    await rage(seed + storms, ACTIONS);
    if (storms % 25 > 0) continue;
    console.log(`${storms * ACTIONS} actions ${where}: everything is on each, once.`);
  }
}
