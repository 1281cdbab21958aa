import { deviceOnly, heavy, kept, preference } from '@/model/settings/setting';
import { crazyJar } from './crazyJar';
import { crazyProgress, mergeProgress } from './crazyProgress';
import { crazyStreak, mergeStreaks } from './crazyStreak';
import { crazyWidgets } from './crazyWidgets';
import { geodeLog, mergeGeodes } from './geodeLog';

export const playSettings = {
  crazyStreak: kept(crazyStreak, mergeStreaks),
  crazyProgress: heavy(kept(crazyProgress, mergeProgress)),
  crazyJar: deviceOnly(crazyJar),
  geodes: kept(geodeLog, mergeGeodes),
  crazyWidgets: preference(crazyWidgets),
};
