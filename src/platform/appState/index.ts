import { AppState } from 'react-native';
import type {
  CurrentAppState,
  OnAppState,
  OnClosing,
  OnPutAside,
  AppState as State,
} from './types';

// The system also knows states before the first screen; none of them is ours to act in.
const known = (state: string | null | undefined): State =>
  state === 'active' || state === 'inactive' ? state : 'background';

export const currentAppState: CurrentAppState = () => known(AppState.currentState);

const first = new Set<() => void>();

export const onAppState: OnAppState = (listener) => {
  const subscription = AppState.addEventListener('change', (state) => {
    if (known(state) === 'background') for (const tell of first) tell();
    listener(known(state));
  });
  return () => subscription.remove();
};

// Those who save always listen, and so tell of it in time.
export const onPutAside: OnPutAside = (listener) => {
  first.add(listener);
  return () => first.delete(listener);
};

/** A phone only ever puts an application into the background, where each screen stays as it is. */
export const onClosing: OnClosing = () => () => {};
