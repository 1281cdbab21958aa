import { daysWithContent } from '@/model/notes/noteLists';
import type { NoteData } from '@/model/records';
import { stableList } from '@/model/stableList';
import { pagesByDay } from './pageOrder';

/** The days that have notes or pages, the latest first. */
export const historyDays = stableList((data: NoteData) =>
  [...new Set([...daysWithContent(data), ...pagesByDay(data.pages).keys()])].sort().reverse(),
);
