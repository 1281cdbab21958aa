import type { AppState } from '@/platform/appState/types';

/** What a sheet may do with a page: show it, cover it for the moment, or close. */
export type SheetState = 'show' | 'cover' | 'close';

export function sheetState(unlocked: boolean, locked: boolean, appState: AppState): SheetState {
  if (!unlocked) return 'close';
  return locked && appState !== 'active' ? 'cover' : 'show';
}
