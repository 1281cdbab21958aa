import { createStore } from 'zustand/vanilla';
import type { Databases } from '@/platform/database/types';
import { type NotesState, START_STATE } from '@/state/notesState';
import { createPersistence } from '@/storage/saving/createPersistence';
import { stepsIn, typeStep } from './typing.ts';

/** The application's version. It trusts notes that the same version wrote. */
export const VERSION = 'torture';

/** The application without a screen: its store, its persistence, and a function that types. */
export function runApplication(databases: Databases) {
  const store = createStore<NotesState>(() => START_STATE);
  const persistence = createPersistence(store, {
    databases,
    version: VERSION,
    legacyStore: { get: async () => null, set: async () => {}, keys: async () => [] },
    onAppState: () => () => {},
    lastWords: { keep: () => {}, read: () => null, forget: () => {} },
  });
  return {
    ...persistence,
    store,
    notes: store.getState,
    type: (): number => {
      store.setState((state) => typeStep(state, stepsIn(state) + 1));
      return stepsIn(store.getState());
    },
  };
}

/** How much faster the timers of writers run than in the real application. */
export const HURRY = 20;

/** Makes all timers `times` as fast, until the returned function is called. */
export function hurry(times: number): () => void {
  const { setTimeout: original } = globalThis;
  const faster = (run: () => void, ms = 0) => original(run, ms / times);
  globalThis.setTimeout = faster as typeof setTimeout;
  return () => {
    globalThis.setTimeout = original;
  };
}
