import { startBlockOnToday } from '@/editor/edits/editSession';
import { dayHasContent, pinnedBlockIds } from '@/model/notes/noteLists';
import type { Millis } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { onAppState } from '@/platform/appState';
import { after, now } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { flushSaves } from '@/storage/persistence';
import { isTypingHeld } from '@/surfaces/arrivals/typingHold';

/** After this long away, users probably return to write something new. */
export const AWAY_MS: Millis = 4 * 60 * 60 * 1000;
/** How long to wait after a return for the link or notice that may have caused it. */
const RETURN_MS: Millis = 300;

type Coming = {
  readonly on: boolean;
  readonly onboarded: boolean;
  readonly todayEmpty: boolean;
  readonly awayMs: Millis;
};

const shouldOpenToTyping = ({ on, onboarded, todayEmpty, awayMs }: Coming): boolean =>
  on && onboarded && (todayEmpty || awayMs >= AWAY_MS);

export type OpenToTyping = {
  /** Call this once, when it is known what started the application. */
  begin(): void;
  /** Call this when the user came for something else, such as a link. */
  standAside(): void;
  stop(): void;
};

/**
 * Starts a note on Today when the user opens the application for nothing in particular: at most one for each start and
 * each return.
 */
export function openToTyping(isOnToday: () => boolean): OpenToTyping {
  // New users begin with the introduction.
  const isKnown = useNotes.getState().settings.onboarded;
  let isArmed = true;
  let cameForElse = false;
  let leftAt: Millis | null = null;
  let awayMs: Millis = Infinity;
  let cancel = () => {};

  function attempt(delay: Millis): void {
    cancel();
    cancel = after(delay, openNote);
  }

  function openNote(): void {
    if (!isArmed) return;
    const isRefused = cameForElse || isTypingHeld() || !isWanted(awayMs);
    const { appLocked, editing, picker, replayOnboarding } = useUI.getState();
    // `stopLock` tries again when the application is unlocked.
    if (!isRefused && appLocked) return;
    isArmed = false;
    if (isRefused || editing || picker || replayOnboarding || !isOnToday()) return;
    startBlockOnToday('text');
  }

  const stopAppState = onAppState((state) => {
    if (state === 'background') {
      // A browser reports this once more when it closes a hidden page.
      leftAt ??= now();
      useNotes.getState().updateSettings({ leftAt });
      // The system may end the application at any moment from now on.
      void flushSaves().catch(() => {});
    } else if (state === 'active' && leftAt !== null) {
      awayMs = now() - leftAt;
      leftAt = null;
      cameForElse = false;
      isArmed = true;
      attempt(RETURN_MS);
    }
  });
  // Without a delay: tips and dialogs wait while a note is open.
  const stopIntroduction = hearOf('introduced', () => {
    isArmed = true;
    awayMs = Infinity;
    openNote();
  });
  const stopLock = useUI.subscribe((ui, before) => {
    if (before.appLocked && !ui.appLocked) attempt(0);
  });

  return {
    begin: () => {
      const last = useNotes.getState().settings.leftAt;
      if (last !== null) awayMs = now() - last;
      isArmed &&= isKnown;
      attempt(0);
    },
    standAside: () => {
      cameForElse = true;
    },
    stop: () => {
      cancel();
      stopAppState();
      stopIntroduction();
      stopLock();
    },
  };
}

function isWanted(awayMs: Millis): boolean {
  const { data, settings } = useNotes.getState();
  return shouldOpenToTyping({
    on: settings.openToTyping,
    onboarded: settings.onboarded,
    todayEmpty: !dayHasContent(data, todayKey()) && pinnedBlockIds(data).length === 0,
    awayMs,
  });
}
