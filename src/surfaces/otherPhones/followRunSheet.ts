import { own } from '@/model/own';
import { type OpenNotes, openNotes } from '@/model/pages/openNotes';
import type { Millis, Page } from '@/model/records';
import { onAppState } from '@/platform/appState';
import { after, now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { hideOutside } from '@/surfaces/covers/covers';
import { runSheetPage, runSheetSnapshot } from '@/surfaces/snapshots/runSheet';
import { liveEntries } from './liveRunSheet';
import { live } from './modules';

const PAUSE_MS: Millis = 1500;
const ignore = () => {};

/** The page of the day's run sheet, if the user wants it on the lock screen. */
function livePage(data: OpenNotes, time: Millis): Page | null {
  const page = runSheetPage(data, time);
  return page?.date?.liveActivity ? page : null;
}

function sheetToShow() {
  const { data: all, settings } = useNotes.getState();
  const data = openNotes(all);
  if (hideOutside(settings) || !livePage(data, now())) return null;
  const sheet = runSheetSnapshot(data, now());
  const steps = sheet.state === 'live' ? liveEntries(sheet.entries, now()) : null;
  return sheet.state === 'live' && steps ? { ...sheet, steps } : null;
}

/** What the lock screen was last given, to compare with. */
let sent = '';

/** Updates the lock screen from the day's run sheet. */
async function refreshLive(): Promise<void> {
  if (!live.supported()) return;
  const sheet = sheetToShow();
  const running = live.running();
  for (const id of running) if (id !== sheet?.pageId) await live.end(id).catch(ignore);
  const signature = sheet ? JSON.stringify([sheet.pageId, sheet.title, sheet.steps]) : '';
  const isShown = signature === sent && (!sheet || running.includes(sheet.pageId));
  sent = signature;
  if (sheet && !isShown) await live.start(sheet.pageId, sheet.title, sheet.steps).catch(ignore);
}

export function setFollowing(pageId: string, liveActivity: boolean): void {
  const { data, setPageDate } = useNotes.getState();
  const date = own(data.pages, pageId)?.date;
  if (!date) return;
  setPageDate(pageId, { ...date, liveActivity });
  void refreshLive();
}

/** A job: keeps the day's run sheet on the lock screen for as long as it lasts. */
export function startLiveRunSheet(): () => void {
  let cancel = ignore;
  void refreshLive();
  const stopNotes = useNotes.subscribe((notes, before) => {
    if (hideOutside(notes.settings) !== hideOutside(before.settings)) void refreshLive();
    if (notes.data === before.data) return;
    cancel();
    cancel = after(PAUSE_MS, () => void refreshLive());
  });
  const stopAppState = onAppState((state) => {
    if (state === 'active') void refreshLive();
  });
  return () => {
    cancel();
    stopNotes();
    stopAppState();
  };
}
