import type { SupabaseClient } from '@supabase/supabase-js';
import type { StoreApi } from 'zustand';
import type { OnAppState } from '@/platform/appState/types';
import type { NotesStore } from '@/state/useNotes';
import type { ToastSpec } from '@/state/useUI';
import type { ShareState } from './createShareState';

/** The client for the server. Its responses are untyped, so check them: see `rowsOf`. */
export type ShareClient = SupabaseClient;

/** The connection to the server. Its functions resolve to null in a build without a server. */
export type Connection = {
  /** The client for background work. After hours offline, its requests wait until there is a network again. */
  client(): Promise<ShareClient | null>;
  /** The client for what the user waits for. Without a network it rejects within seconds, with a message for them. */
  reach(): Promise<ShareClient | null>;
  /** The last signed-in user, read from this device. */
  lastUser(): Promise<ShareState['user']>;
  /** Signs out on this device, also without a network. */
  forgetSignIn(): Promise<void>;
};

/** The stores and services that sharing needs. Tests create one for each of several devices. */
export type ShareDevice = Connection & {
  readonly notes: Pick<StoreApi<NotesStore>, 'getState' | 'setState' | 'subscribe'>;
  readonly share: StoreApi<ShareState>;
  /** The id of the note that is being edited. */
  readonly editing: () => string | null;
  /** The focus key of the text field that the user is typing in. */
  readonly focusedKey: () => string | null;
  /** Whether a toast still offers to undo deletions. The user can hold it, and get back several notes one by one. */
  readonly offersUndo: () => boolean;
  readonly onEditingEnd: (listener: () => void) => () => void;
  readonly onAppState: OnAppState;
  /** Syncs the notes with the user's other devices. */
  readonly syncDevices: () => void;
  readonly showToast: (toast: Omit<ToastSpec, 'id'>) => void;
};
