import { createStore } from 'zustand/vanilla';
import type { Databases } from '@/platform/database/types';
import { type NotesState, START_STATE } from '@/state/notesState';
import { createPersistence } from '@/storage/saving/createPersistence';
import { stepsIn, typeStep } from './typing.ts';

/** What the application takes itself for: it trusts what this version wrote. */
export const VERSION = 'torture';

/** The application without a screen: its notes, what keeps them, and a user who types. */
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

/** How much faster than in life the timers of killed writers run out. */
export const HURRY = 20;

/** Lets every timer run out so many times faster, until the returned function is called. */
export function hurry(times: number): () => void {
  const { setTimeout: patient } = globalThis;
  const faster = (run: () => void, ms = 0) => patient(run, ms / times);
  globalThis.setTimeout = faster as typeof setTimeout;
  return () => {
    globalThis.setTimeout = patient;
  };
}
