import { own } from '@/model/own';
import { type Hype, hypeFor } from '@/model/play/hypeFor';
import { blockWords, MILESTONE_XP, milestoneCrossed } from '@/model/play/wordMilestones';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';
import { isCrazy } from '@/ui/motion/crazy';
import { cheer, mention, tellOfProgress } from './tellOfProgress';

/** How long the user must pause before a toast is shown. */
const PAUSE_MS: Millis = 1200;

type Watch = { readonly blockId: string; readonly start: number; stop(): void };

let watch: Watch | null = null;

const countWords = (blockId: string) => blockWords(useNotes.getState().data, blockId);

/** Counts the words that the user adds to a note, and cheers them whenever they pause. */
export function startHype(blockId: string): void {
  if (watch?.blockId === blockId) return;
  watch?.stop();
  watch = isCrazy() ? watchWords(blockId) : null;
}

function watchWords(blockId: string): Watch {
  const start = countWords(blockId);
  let hyped: Hype['hyped'] = 0;
  let cancel = () => {};
  const say = () => {
    const hype = isCrazy() ? hypeFor(countWords(blockId) - start, hyped) : null;
    if (!hype) return;
    hyped = hype.hyped;
    useUI.getState().showToast({ kind: 'fun', message: hype.line, durationMs: 2200 });
    void impactAsync('light');
  };
  const unsubscribe = useNotes.subscribe((notes, before) => {
    if (own(notes.data.blocks, blockId) === own(before.data.blocks, blockId)) return;
    cancel();
    cancel = after(PAUSE_MS, say);
  });
  const stop = () => {
    cancel();
    unsubscribe();
  };
  return { blockId, start, stop };
}

/** Stops counting, and rewards a long text. */
export function recordWords(blockId: string): void {
  if (watch?.blockId !== blockId) return;
  const { start, stop } = watch;
  stop();
  watch = null;
  const milestone = isCrazy() ? milestoneCrossed(start, countWords(blockId)) : null;
  if (milestone === null) return;
  const { settings, updateSettings } = useNotes.getState();
  const { crazyProgress } = settings;
  updateSettings({ crazyProgress: { ...crazyProgress, xp: crazyProgress.xp + MILESTONE_XP } });
  const message = `📝 ${milestone} words! +${MILESTONE_XP} XP`;
  tellOfProgress(milestone >= 500 ? cheer(message) : mention(message));
}
