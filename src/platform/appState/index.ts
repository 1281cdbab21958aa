import { AppState } from 'react-native';
import type { CurrentAppState, OnAppState, OnClosing, AppState as State } from './types';

// The system also knows states before the first screen; none of them is ours to act in.
const known = (state: string | null | undefined): State =>
  state === 'active' || state === 'inactive' ? state : 'background';

export const currentAppState: CurrentAppState = () => known(AppState.currentState);

export const onAppState: OnAppState = (listener) => {
  const subscription = AppState.addEventListener('change', (state) => listener(known(state)));
  return () => subscription.remove();
};

/** A phone only ever puts an application into the background, where each screen stays as it is. */
export const onClosing: OnClosing = () => () => {};
