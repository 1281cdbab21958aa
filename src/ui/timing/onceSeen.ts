import { currentAppState } from '@/platform/appState';
import { takeTurn } from './takeTurn';

/**
 * Runs the consequences of a user's action after the screen shows the action itself. In the background it
 * runs them at once, as the phone may end the application at any moment.
 */
export function onceSeen(run: () => void): void {
  if (currentAppState() === 'active') takeTurn(run);
  else run();
}
