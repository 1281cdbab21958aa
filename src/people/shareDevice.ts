import type { SupabaseClient } from '@supabase/supabase-js';
import type { StoreApi } from 'zustand';
import type { OnAppState } from '@/platform/appState/types';
import type { NotesStore } from '@/state/useNotes';
import type { ToastSpec } from '@/state/useUI';
import type { ShareState } from './createShareState';

/** What speaks with the server. What that answers is anybody's guess until it was checked: see `rowsOf`. */
export type ShareClient = SupabaseClient;

/** The way to the server. There is none in a build without one. */
export type Connection = {
  /**
   * Loaded with the first call. For what goes on in the background: after hours without a network, requests
   * wait until there is one again.
   */
  client(): Promise<ShareClient | null>;
  /** For what somebody waits for: fails within seconds without a network, with a sentence for the user. */
  reach(): Promise<ShareClient | null>;
  /** Who signed in last, as this device remembers also without a network. */
  lastUser(): Promise<ShareState['user']>;
  /** Signs out on this device, also without a network. */
  forgetSignIn(): Promise<void>;
};

/** What sharing needs of the device it runs on. Tests run several devices beside each other. */
export type ShareDevice = Connection & {
  readonly notes: Pick<StoreApi<NotesStore>, 'getState' | 'setState' | 'subscribe'>;
  readonly share: StoreApi<ShareState>;
  /** The id of the note that is being edited. */
  readonly editing: () => string | null;
  /** The field with the keyboard, by its key. */
  readonly focusedKey: () => string | null;
  readonly onEditingEnd: (listener: () => void) => () => void;
  readonly onAppState: OnAppState;
  readonly showToast: (toast: Omit<ToastSpec, 'id'>) => void;
};
