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
 * A job: counts ticks, lists and words while Crazy Style is on, until the process ends. It also runs when the phone
 * starts the application only for a tick on a widget. A second call has no effect.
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
