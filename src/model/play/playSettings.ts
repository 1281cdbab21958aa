import { deviceOnly, ownRow, preference, synced } from '@/model/settings/setting';
import { crazyJar } from './crazyJar';
import { crazyProgress, mergeProgress } from './crazyProgress';
import { crazyStreak, mergeStreaks } from './crazyStreak';
import { crazyWidgets } from './crazyWidgets';
import { geodeLog, mergeGeodes } from './geodeLog';

export const playSettings = {
  crazyStreak: synced(crazyStreak, mergeStreaks),
  crazyProgress: ownRow(synced(crazyProgress, mergeProgress)),
  crazyJar: deviceOnly(crazyJar),
  geodes: synced(geodeLog, mergeGeodes),
  crazyWidgets: preference(crazyWidgets),
};
