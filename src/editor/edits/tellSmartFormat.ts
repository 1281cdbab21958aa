import type { SmartFormatUndo } from '@/smart/smartFormat';
import {
  changedContent,
  madeKinds,
  onlyBolded,
  smartFormatMessage,
  typedCard,
  typedText,
} from '@/smart/smartFormatReport';
import { tellOf } from '@/state/happenings';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { canReadPageNow } from '@/surfaces/pageLock/usePageUnlocks';
import { say } from '@/voice/say';
import { rememberSilentBold } from './silentBold';
import { takeBackFormat } from './writeNote';

/** Shows what Smart Format made of a note when the user left it, with Undo. */
export function tellSmartFormat(blockId: string, undo: readonly SmartFormatUndo[]): void {
  if (undo.length === 0) return;
  if (onlyBolded(undo)) {
    rememberSilentBold(blockId, undo);
    return;
  }
  // The note may have been left because its page was locked.
  if (!canReadPageNow({ blockId })) return;
  const showsTyped = changedContent(undo) && countTypedCard(undo);
  const message = [say('smartLead'), smartFormatMessage(undo)].filter(Boolean).join(' ');
  const takeBack = () => {
    takeBackFormat(blockId, undo);
    tellOf('undone', 'smartFormat');
  };
  offerUndo(message, takeBack, {
    kind: 'smart',
    sparkle: true,
    blockId,
    ...(showsTyped && { typed: { blockId, text: typedText(undo) } }),
  });
}

/** Whether the card shows what was typed this time. It does so less often over time. */
function countTypedCard(undo: readonly SmartFormatUndo[]): boolean {
  const { settings, updateSettings } = useNotes.getState();
  const memory = {
    count: settings.typedCardCount,
    kinds: settings.typedCardKinds,
    always: settings.typedCardAlways,
  };
  const { show, count, kinds } = typedCard(memory, madeKinds(undo));
  updateSettings({ typedCardCount: count, typedCardKinds: kinds });
  return show;
}
