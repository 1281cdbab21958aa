import type { AppState } from '@/platform/appState/types';

/** What a sheet may show of a page: all, nothing for the moment, or nothing any more. */
export type SheetState = 'show' | 'cover' | 'close';

export function sheetState(unlocked: boolean, locked: boolean, appState: AppState): SheetState {
  if (!unlocked) return 'close';
  return locked && appState !== 'active' ? 'cover' : 'show';
}
