import { act } from 'expo-router/testing-library';
import { AppState, type AppStateStatus } from 'react-native';

const listeners = new Set<(state: AppStateStatus) => void>();

/** Lets a test change the application's state with `goTo`. Call it before the application starts. */
export function holdAppState(): void {
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    listeners.add(listener as never);
    return { remove: () => listeners.delete(listener as never) } as never;
  });
  AppState.currentState = 'active';
}

export const goTo = (state: AppStateStatus) =>
  act(() => {
    AppState.currentState = state;
    for (const listen of [...listeners]) listen(state);
  });
