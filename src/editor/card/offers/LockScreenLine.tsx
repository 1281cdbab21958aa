import { writtenItems } from '@/model/notes/writtenItems';
import type { Block } from '@/model/records';
import { now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { mayFollow, unfollowChecklist } from '@/surfaces/lockScreen/followChecklist';
import { followProgress, suggestLockScreen } from '@/surfaces/lockScreen/liveChecklist';
import { putOnLockScreen } from '@/surfaces/lockScreen/putOnLockScreen';
import { useTheme } from '@/theme/useTheme';
import { selectionAsync } from '@/ui/haptics';
import { say } from '@/voice/say';
import { LiveDot, LockThumb, SwipeDemo } from './LockScreenArt';
import { LockScreenCard } from './LockScreenCard';

/** After this many refusals, no list gets the offer any more. */
const MOST_REFUSALS = 3;
const MOST_REMEMBERED = 200;

type LockScreenLineProps = { block: Block; editing: boolean };

/**
 * Below a list that is on the lock screen, shows its progress there. Below others, offers to put
 * them there.
 */
export function LockScreenLine({ block, editing }: LockScreenLineProps) {
  const isFollowed = useUI(({ following }) => following.includes(block.id));
  const followingAny = useUI(({ following }) => following.length > 0);
  const hasTip = useUI(({ lockTip }) => lockTip === block.id);
  const dismissed = useNotes(({ settings }) => settings.lockSuggestDismissed);
  const off = useNotes(({ settings }) => settings.lockSuggestOff);
  if (isFollowed) return <Following block={block} />;
  if (editing) return null;
  if (hasTip) return <Tip />;
  const isOffered =
    suggestLockScreen(block, now(), { dismissed, off, followingAny }) &&
    mayFollow(useNotes.getState().data, block);
  return isOffered ? <Offer blockId={block.id} /> : null;
}

function Following({ block }: { block: Block }) {
  const { accentSoftText: color } = useTheme().colors;
  const items = writtenItems(block);
  const share = items.filter(({ done }) => done).length / Math.max(1, items.length);
  const progress = followProgress(block);
  const stop = () => {
    unfollowChecklist(block.id);
    void selectionAsync();
    const message = say('unfollowed');
    useUI.getState().showToast({ kind: 'info', message, durationMs: 2000 });
  };
  return (
    <LockScreenCard
      art={<LockThumb color={color} progress={share} />}
      mark={<LiveDot color={color} />}
      title="On your Lock Screen"
      line={`${progress} · until midnight`}
      label={`On your Lock Screen. ${progress}, until midnight.`}
      button={{ text: 'Stop', label: 'Stop showing on the Lock Screen', onPress: stop }}
    />
  );
}

function Offer({ blockId }: { blockId: string }) {
  const { accentSoftText: color } = useTheme().colors;
  const add = () => void putOnLockScreen(blockId, 'Can’t add it to the Lock Screen');
  return (
    <LockScreenCard
      art={<LockThumb color={color} progress={0.35} />}
      title="Keep this list on your Lock Screen?"
      line="Tick things off without opening the app."
      button={{ text: 'Add', label: 'Add this list to the Lock Screen', onPress: add }}
      onClose={() => refuse(blockId)}
    />
  );
}

function refuse(blockId: string): void {
  const { settings, updateSettings } = useNotes.getState();
  const before = settings.lockSuggestDismissed;
  const lockSuggestDismissed = [...before, blockId].slice(-MOST_REMEMBERED);
  const lockSuggestOff = lockSuggestDismissed.length >= MOST_REFUSALS;
  if (before.length === 0) useUI.setState({ lockTip: blockId });
  updateSettings({ lockSuggestDismissed, lockSuggestOff });
  void selectionAsync();
  if (!lockSuggestOff) return;
  const message = 'Got it, no more offers. ••• › Show on Lock Screen still works.';
  useUI.getState().showToast({ kind: 'info', message, durationMs: 3500 });
}

function Tip() {
  const { accentSoft, accentSoftText } = useTheme().colors;
  const close = () => useUI.setState({ lockTip: null });
  return (
    <LockScreenCard
      art={<SwipeDemo color={accentSoftText} ground={accentSoft} />}
      title="Changed your mind later?"
      line="Swipe right on a list, tap •••, then Show on Lock Screen."
      label="Changed your mind later? Swipe right on a list, tap More, then Show on Lock Screen."
      button={{ text: 'Got it', label: 'Got it', onPress: close }}
    />
  );
}
