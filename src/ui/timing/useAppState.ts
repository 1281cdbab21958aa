import { useSyncExternalStore } from 'react';
import { currentAppState, onAppState } from '@/platform/appState';
import type { AppState } from '@/platform/appState/types';

/** Whether the application is in front. Re-renders the component at each change. */
export const useAppState = (): AppState => useSyncExternalStore(onAppState, currentAppState);
