// Replaces the text of notes in widgets and notifications, where other people could read it.

import type { Settings } from '@/model/settings';
import type {
  ChecklistSnapshot,
  PageWidgetSnapshot,
  RunSheetSnapshot,
} from '@/surfaces/snapshots/records';

/** Whether nothing outside the application may show a word of a note. */
export const hideOutside = (settings: Pick<Settings, 'lockRuvo' | 'lockHideOutside'>): boolean =>
  settings.lockRuvo && settings.lockHideOutside;

/** Replaces a title or a list. */
export const LOCKED_LINE = 'Locked: open Vellumary';

/** Replaces the text of a notification. Its buttons and time stay. */
export const NOTICE_COVERS = {
  topOfMind: { title: 'Today’s Note', body: 'Open Vellumary to see today' },
  reminder: { title: 'A reminder', body: 'Open Vellumary to see it' },
  checkIn: {
    title: 'Still open today',
    body: 'Some lists are still open. Open Vellumary to see them',
  },
  schedule: { title: 'Vellumary', body: 'A repeating note is back today' },
} as const;

export const coverChecklist = ({ day }: ChecklistSnapshot): ChecklistSnapshot => ({
  day,
  title: LOCKED_LINE,
  items: [],
  done: 0,
  total: 0,
});

export const coverPage = (snapshot: PageWidgetSnapshot): PageWidgetSnapshot =>
  snapshot.state === 'live' || snapshot.state === 'locked'
    ? { state: 'locked', pageId: snapshot.pageId, title: 'Vellumary', emoji: null }
    : snapshot;

/** Also shown on days without a run sheet, so that the cover doesn't tell whether there is one. */
export const COVERED_RUN_SHEET: RunSheetSnapshot = { state: 'locked' };
