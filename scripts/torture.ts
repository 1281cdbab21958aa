// Tries to lose notes, by force: `npm run torture [-- number of kills]`.
import { failEveryFileCall } from './torture/backupFailures.ts';
import { damageNotes } from './torture/damage.ts';
import { failEveryCall } from './torture/failures.ts';
import { fillDisk } from './torture/fullDisk.ts';
import { killWriters } from './torture/kills.ts';

const kills = Number(process.argv[2] ?? 1000);

await fillDisk();
console.log('A full disk: the user was told, and everything was saved once there was room.');
console.log(`${await failEveryCall()} failing database calls: nothing was lost.`);
console.log(`${await failEveryFileCall()} failing file calls: every backup stayed whole.`);
await damageNotes(kills);
console.log(`${kills} damaged databases: all opened, and whatever was lost was told.`);
await killWriters(kills);
console.log(`${kills} kills: no saved note was lost, and no file damaged.`);
process.exit();
