import { create } from 'zustand';
import type { DayKey, Millis } from '@/model/records';
import type { TextSelection } from '@/model/text/inlineEdits';

/** How long a toast that offers "Undo" stays. */
export const UNDO_TOAST_MS: Millis = 8000;

/**
 * A request for the keyboard. The text field whose focus key equals `key` takes it, clears it and
 * focuses itself.
 */
export type FocusRequest = {
  readonly key: string;
  readonly selection?: TextSelection;
  /** The selection counts characters of the visible text, not of the text with its style marks. */
  readonly visible?: boolean;
};

export type ToastKind = 'info' | 'smart' | 'delete' | 'fun';

export type ToastSpec = {
  readonly id: number;
  readonly kind: ToastKind;
  readonly message: string;
  readonly actionLabel?: string;
  readonly onAction?: () => void;
  readonly durationMs: Millis;
  /**
   * Follows from no action of the user, so it waits until the current toast is gone: that one may offer "Undo". If
   * another toast replaces it, it comes back afterwards.
   */
  readonly unasked?: boolean;
  /** Only matters now: it never waits in the queue, and any next toast replaces it. */
  readonly inPassing?: boolean;
  /** Draws sparkles before the message. */
  readonly sparkle?: boolean;
  /** The note that the message is about. */
  readonly blockId?: string;
  /** What the user had typed, shown on that note's card while this toast is on screen. */
  readonly typed?: { readonly blockId: string; readonly text: string };
};

type UIValues = {
  /** The note being edited. */
  readonly editing: { readonly blockId: string; readonly dayKey: DayKey } | null;
  readonly pendingFocus: FocusRequest | null;
  /** The focus key of the text field that has the keyboard. */
  readonly focusedKey: string | null;
  readonly selection: TextSelection;
  /** Segments changed since editing of the current note began. */
  readonly editedSegIds: ReadonlySet<string>;
  /** When rows of the current note got their first words or another time, by id, if that was long after they were added. */
  readonly writtenAt: ReadonlyMap<string, Millis>;
  readonly keyboardHeight: number;
  /** The last height above 0: it sizes the block picker while the keyboard is down. */
  readonly lastKeyboardHeight: number;
  /** The open block picker, and which field gets the keyboard back when it closes. */
  readonly picker: { readonly height: number; readonly returnKey: string } | null;

  readonly toast: ToastSpec | null;
  readonly queued: readonly ToastSpec[];
  /** How many sheets and dialogs lie over the screen. */
  readonly covers: number;
  /** The distance from the bottom of the window to the top of the toast; 0 without one. */
  readonly toastReach: number;

  /** The user asked to see the first-run introduction again. */
  readonly replayOnboarding: boolean;
  readonly appLocked: boolean;
  /** The user or the system doesn't allow notifications, as far as the application has asked. */
  readonly noticesRefused: boolean;
  /** Notes whose checklist is followed on the Lock Screen. */
  readonly following: readonly string[];
  /** The note whose lock tip is open. */
  readonly lockTip: string | null;
  /** The note that the user opened from a search, and what they searched for. */
  readonly sought: { readonly blockId: string; readonly query: string } | null;
  /** Pages that the phone's current focus filter selects. */
  readonly focusPages: readonly string[];
  /** Increments whenever files of missing photos have arrived, so that their notes look for them again. */
  readonly photosArrived: number;

  /** The idle screensaver is showing. */
  readonly dvd: boolean;
  /** Every increment throws confetti once. */
  readonly confetti: number;
  /** Replaces the theme's accent colour while it is set. */
  readonly passingAccent: string | null;
};

type UIActions = {
  startEditing(editing: NonNullable<UIValues['editing']>, key?: string): void;
  /** Call it only together with `tellOf('editEnded')`: sync and notices wait for that event. */
  stopEditing(): void;
  requestFocus(key: string, selection?: TextSelection, visible?: boolean): void;
  clearPendingFocus(): void;
  setFocused(key: string | null): void;
  setSelection(selection: TextSelection): void;
  markEdited(segmentId: string): void;
  showToast(spec: Omit<ToastSpec, 'id'>): void;
  dismissToast(id: number): void;
  /** Call it when a sheet or dialog opens, and the returned function when it closes. */
  cover(): () => void;
  /** Removes all toasts, also the waiting ones. */
  clearToasts(): void;
  setKeyboardHeight(height: number): void;
  setPicker(picker: UIValues['picker']): void;
  /** Call it when files of missing photos have arrived. */
  tellOfPhotos(): void;
};

export type UIState = UIValues & UIActions;

const START: UIValues = {
  editing: null,
  pendingFocus: null,
  focusedKey: null,
  selection: { start: 0, end: 0 },
  editedSegIds: new Set(),
  writtenAt: new Map(),
  keyboardHeight: 0,
  lastKeyboardHeight: 0,
  picker: null,
  toast: null,
  queued: [],
  covers: 0,
  toastReach: 0,
  replayOnboarding: false,
  appLocked: false,
  noticesRefused: false,
  following: [],
  lockTip: null,
  sought: null,
  focusPages: [],
  photosArrived: 0,
  dvd: false,
  confetti: 0,
  passingAccent: null,
};

/**
 * State that many screens share and that is never saved: editing and focus, the toasts, and counters that
 * trigger an effect which another component draws.
 *
 *     const toast = useUI((ui) => ui.toast);
 *     useUI.setState((ui) => ({ confetti: ui.confetti + 1 }));
 */
export const useUI = create<UIState>()((set, get) => {
  let lastToastId = 0;

  return {
    ...START,

    startEditing: (editing, key) =>
      set((ui) => ({
        editing,
        sought: null,
        editedSegIds: ui.editing?.blockId === editing.blockId ? ui.editedSegIds : new Set(),
        ...(key ? { pendingFocus: { key } } : {}),
      })),

    stopEditing: () =>
      set({
        editing: null,
        editedSegIds: new Set(),
        writtenAt: new Map(),
        pendingFocus: null,
        focusedKey: null,
        picker: null,
      }),

    requestFocus: (key, selection, visible) => set({ pendingFocus: { key, selection, visible } }),

    clearPendingFocus: () => set({ pendingFocus: null }),

    // The block picker is in the place of the keyboard, so it closes when a field takes the keyboard.
    setFocused: (key) => set(key ? { focusedKey: key, picker: null } : { focusedKey: key }),

    setSelection: (selection) => set({ selection }),

    markEdited: (segmentId) => {
      const { editedSegIds } = get();
      if (!editedSegIds.has(segmentId)) {
        set({ editedSegIds: new Set(editedSegIds).add(segmentId) });
      }
    },

    showToast: (spec) => {
      const toast: ToastSpec = { ...spec, id: ++lastToastId };
      set((ui) => {
        if (waitsFor(ui.toast, toast))
          return toast.inPassing ? ui : { queued: [...ui.queued, toast] };
        // Nothing shows an unasked toast again, so it returns to the queue when another one replaces it.
        return { toast, queued: ui.toast?.unasked ? [ui.toast, ...ui.queued] : ui.queued };
      });
    },

    dismissToast: (id) => {
      if (get().toast?.id === id) set(nextToast);
    },

    cover: () => {
      set(({ covers }) => ({ covers: covers + 1 }));
      return () => {
        set(({ covers }) => ({ covers: covers - 1 }));
        if (!get().toast) set(nextToast);
      };
    },

    clearToasts: () => set({ toast: null, queued: [] }),

    setKeyboardHeight: (height) =>
      set(
        height > 0
          ? { keyboardHeight: height, lastKeyboardHeight: height }
          : { keyboardHeight: height },
      ),

    setPicker: (picker) => set({ picker }),

    tellOfPhotos: () => set(({ photosArrived }) => ({ photosArrived: photosArrived + 1 })),
  };
});

/**
 * Whether the next toast must wait for the current one. A playful or unasked one always waits, and only another deletion
 * may replace the Undo of a deletion. Any other toast is shown at once.
 */
function waitsFor(current: ToastSpec | null, next: ToastSpec): boolean {
  if (!current || current.inPassing) return false;
  return (
    next.kind === 'fun' || next.unasked || (current.kind === 'delete' && next.kind !== 'delete')
  );
}

/** Takes the next toast from the queue. Playful ones wait while a sheet or a dialog is open. */
function nextToast({ queued, covers }: UIState): Pick<UIState, 'toast' | 'queued'> {
  const next = queued.find(({ kind }) => kind !== 'fun' || covers === 0) ?? null;
  return { toast: next, queued: queued.filter((toast) => toast !== next) };
}
