import { findTick, type Tick } from '@/model/notes/tickItems';
import { todayKey } from '@/model/time/dayKey';
import { onAppState } from '@/platform/appState';
import { now } from '@/platform/clock';
import { mayChangeNote } from '@/sharing/shareAccess';
import { applyVoiceCommand } from '@/smart/speech/applyVoiceCommand';
import { parseVoiceCommand } from '@/smart/speech/parseVoiceCommand';
import { useNotes } from '@/state/useNotes';
import { storeInbox } from '@/storage/inbox/storeInbox';
import { addTextToToday } from '@/surfaces/arrivals/toToday';
import { watch } from './modules';
import { parseWatchBody, type WatchMessage } from './watchMessages';

/** Applies ticks before notes, because a spoken note may change the list with the ticked item. */
function applyWatch(messages: readonly WatchMessage[]): void {
  const inOrder = [...messages].sort((a, b) => a.at - b.at);
  const { data, tickItems } = useNotes.getState();
  const ticks = inOrder.flatMap((message): readonly Tick[] => {
    const tick = message.kind === 'tick' && findTick(data, message.id);
    return tick ? [{ ...tick, done: message.done }] : [];
  });
  tickItems(ticks);
  for (const message of inOrder) if (message.kind === 'note') takeNote(message.text);
}

/** Obeys a voice command, such as to add something to a list. Any other text becomes a note on Today. */
function takeNote(text: string): void {
  const { data, changeNotes } = useNotes.getState();
  const mayChange = (id: string) => mayChangeNote(data, id);
  const command = parseVoiceCommand(text);
  const time = now();
  const obeyed = command && applyVoiceCommand(data, command, todayKey(time), time, mayChange);
  if (obeyed) changeNotes(() => obeyed.data);
  else addTextToToday(text);
}

const drainMessages = storeInbox(
  'watch',
  { peek: watch.peekInbox, ack: watch.ackInbox },
  parseWatchBody,
  applyWatch,
);

/** A job: applies what the user says to a paired watch, or ticks on it. */
export function startWatch(): () => void {
  void drainMessages();
  const subscription = watch.onMessage(() => void drainMessages());
  const stopAppState = onAppState((state) => {
    if (state === 'active') void drainMessages();
  });
  return () => {
    subscription.remove();
    stopAppState();
  };
}
