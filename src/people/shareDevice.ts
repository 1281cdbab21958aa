import type { SupabaseClient } from '@supabase/supabase-js';
import type { StoreApi } from 'zustand';
import type { OnAppState } from '@/platform/appState/types';
import type { NotesStore } from '@/state/useNotes';
import type { ToastSpec } from '@/state/useUI';
import type { ShareState } from './createShare';

/** The way to the server. What it answers is anybody's guess until it was checked: see `rowsOf`. */
export type ShareClient = SupabaseClient;

export type Connection = {
  /** Fails within seconds without a network, with a sentence for the user. */
  client(): Promise<ShareClient>;
  /** Signs out on this device, also without a network. */
  forgetSignIn(): Promise<void>;
};

/** What sharing needs of the device it runs on. Tests run several devices beside each other. */
export type ShareDevice = {
  readonly notes: Pick<StoreApi<NotesStore>, 'getState' | 'setState' | 'subscribe'>;
  readonly share: StoreApi<ShareState>;
  /**
   * Loaded with the first call. Null when this build has no server. Without a network it fails within
   * seconds, with a sentence for the user.
   */
  readonly client: () => Promise<ShareClient | null>;
  /** Signs out on this device, also without a network. */
  readonly forgetSignIn: () => Promise<void>;
  /** The id of the note that is being edited. */
  readonly editing: () => string | null;
  readonly onEditingEnd: (listener: () => void) => () => void;
  readonly onAppState: OnAppState;
  readonly showToast: (toast: Omit<ToastSpec, 'id'>) => void;
};
