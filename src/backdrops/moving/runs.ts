import { createContext, useContext } from 'react';
import { createStore, type StoreApi, useStore } from 'zustand';

/** Whether endless animations run now. While they don't, they are paused. */
export type RunStore = StoreApi<{ readonly runs: boolean }>;

export const createRunStore = (): RunStore => createStore(() => ({ runs: false }));

export const RunContext = createContext(createRunStore());
export const useRunStore = () => useContext(RunContext);
export const useRuns = () => useStore(useRunStore(), ({ runs }) => runs);
