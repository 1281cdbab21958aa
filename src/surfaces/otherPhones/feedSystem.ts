import { oneAtATime } from '@/model/oneAtATime';
import { openNotes } from '@/model/pages/openNotes';
import type { Millis } from '@/model/records';
import { onAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { hideOutside } from '@/surfaces/covers/covers';
import { system } from './modules';
import { SPOTLIGHT_START, spotlightItems, spotlightPlan } from './spotlight';

const PAUSE_MS: Millis = 3000;
const RETRY_MS: Millis = 30_000;

let state = SPOTLIGHT_START;
let cancelRetry = () => {};

/** Sends the system's search what changed since the last time. */
async function send(): Promise<void> {
  const { data, settings } = useNotes.getState();
  const before = state;
  const hidden = hideOutside(settings);
  const plan = spotlightPlan(before, hidden ? [] : spotlightItems(openNotes(data)), hidden);
  const isDone =
    (!plan.removeAll || (await system.removeAll())) &&
    (await system.remove(plan.remove)) &&
    (await system.index(plan.index));
  if (!isDone) throw new Error('The system’s search took nothing.');
  // `clearSpotlight` may have reset the state meanwhile.
  if (state === before) state = plan.next;
}

const sendAll = oneAtATime(async () => {
  cancelRetry();
  await send().catch(() => {
    cancelRetry = after(RETRY_MS, () => void sendAll());
  });
});

/** Removes everything from the system's search when the user erases all notes. */
export function clearSpotlight(): void {
  if (!system.available) return;
  state = { ...SPOTLIGHT_START };
  void sendAll();
}

/** A job: lets the system's search find the notes, and follows the phone's focus. */
export function startSystemIntegrations(): () => void {
  const readFocus = () => {
    const focusPages = system.focusPages();
    if (focusPages.join() !== useUI.getState().focusPages.join()) useUI.setState({ focusPages });
  };
  readFocus();
  let cancel = after(PAUSE_MS, () => void sendAll());
  const stopNotes = useNotes.subscribe((notes, before) => {
    const isFlipped = hideOutside(notes.settings) !== hideOutside(before.settings);
    if (notes.data === before.data && !isFlipped) return;
    cancel();
    cancel = after(isFlipped ? 0 : PAUSE_MS, () => void sendAll());
  });
  const stopAppState = onAppState((appState) => {
    if (appState === 'active') readFocus();
    if (appState !== 'background') return;
    cancel();
    void sendAll();
  });
  return () => {
    cancel();
    stopNotes();
    stopAppState();
  };
}
