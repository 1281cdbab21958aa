import { currentAppState } from '@/platform/appState';
import { takeTurn } from './takeTurn';

/**
 * Runs what follows from something that a person did, once that itself is on screen. Where nobody looks it
 * runs at once: the application may end at any moment there.
 */
export function onceSeen(run: () => void): void {
  if (currentAppState() === 'active') takeTurn(run);
  else run();
}
