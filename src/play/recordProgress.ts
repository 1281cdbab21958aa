import { Platform } from 'react-native';
import type { Block } from '@/model/records';
import { lazyFile } from '@/platform/lazyFile';
import { hearOf } from '@/state/happenings';
import { isCrazy } from '@/ui/motion/crazy';
import { onceSeen } from '@/ui/timing/onceSeen';

const RECORD = lazyFile<typeof import('./record')>(
  () => import('./pieces'),
  Platform.OS === 'web' ? undefined : () => require('./record'),
);

/**
 * Counts what is done while Crazy Style is on, for as long as the process lives: a phone may start it for a
 * tick on a widget alone. Whoever calls it twice is heard once.
 */
export function recordProgress(): void {
  hearOf('ticked', countTick);
  hearOf('listFinished', countList);
  hearOf('editBegun', watchWords);
  hearOf('editEnded', countWords);
}

const countTick = () => {
  if (isCrazy()) onceSeen(() => RECORD.whenLoaded(({ recordTick }) => recordTick()));
};
const countList = (note: Block) => {
  if (isCrazy()) onceSeen(() => RECORD.whenLoaded(({ recordListDone }) => recordListDone(note)));
};
const watchWords = (blockId: string) => {
  if (isCrazy()) RECORD.whenLoaded(({ startHype }) => startHype(blockId));
};
const countWords = (blockId: string) => {
  if (isCrazy()) RECORD.whenLoaded(({ recordWords }) => recordWords(blockId));
};
