import type { Block } from '@/model/records';
import { hearOf } from '@/state/happenings';
import { isCrazy } from '@/ui/motion/crazy';
import { PLAY } from './playFile';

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
  if (isCrazy()) PLAY.hand(({ recordTick }) => recordTick());
};
const countList = (note: Block) => {
  if (isCrazy()) PLAY.hand(({ recordListDone }) => recordListDone(note));
};
const watchWords = (blockId: string) => {
  if (isCrazy()) PLAY.hand(({ startHype }) => startHype(blockId));
};
const countWords = (blockId: string) => {
  if (isCrazy()) PLAY.hand(({ recordWords }) => recordWords(blockId));
};
