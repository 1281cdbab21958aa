import { AccessibilityInfo, AppState } from 'react-native';
import { waitForAnswers } from '../nextTurn';
import type {
  CurrentAppState,
  OnAppState,
  OnBeforeBackground,
  OnClosing,
  AppState as State,
} from './types';

// React Native has other states before the first screen. They count as background.
const known = (state: string | null | undefined): State =>
  state === 'active' || state === 'inactive' ? state : 'background';

const askPhone = () => AccessibilityInfo.isReduceMotionEnabled().catch(() => false);

// This must be the first listener: what others start when the user leaves must still finish in the background.
AppState.addEventListener('change', (state) =>
  waitForAnswers(known(state) === 'background' ? askPhone : null),
);

export const currentAppState: CurrentAppState = () => known(AppState.currentState);

const beforeBackground = new Set<() => void>();

export const onAppState: OnAppState = (listener) => {
  const subscription = AppState.addEventListener('change', (state) => {
    if (known(state) === 'background') for (const tell of beforeBackground) tell();
    listener(known(state));
  });
  return () => subscription.remove();
};

// Called from `onAppState`. The saver always has a listener there, so these are called before it saves.
export const onBeforeBackground: OnBeforeBackground = (listener) => {
  beforeBackground.add(listener);
  return () => beforeBackground.delete(listener);
};

/** Never called on a phone, which only puts the application into the background. */
export const onClosing: OnClosing = () => () => {};
