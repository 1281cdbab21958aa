import type { DayKey } from '@/model/records';
import { dailyPick, footerLine, type Voice } from './voice';

export type DaySoFar = {
  readonly dayKey: DayKey;
  /** How many notes it has, and how many written items of their checklists are open and done. */
  readonly notes: number;
  readonly open: number;
  readonly done: number;
};

const BUSY_FROM = 6;

/** The line below the last note of Today. It changes with the day, never from one look to the next. */
export function endLine(day: DaySoFar, hour: number, voice: Voice): string {
  const { endings } = voice;
  const footer = footerLine(voice, hour);
  if (hour < 4 || !endings) return footer;
  const { dayKey, notes, open, done } = day;
  if (notes >= BUSY_FROM) return dailyPick(endings.busy, `${dayKey}:busy`);
  if (done > 0 && open === 0) return dailyPick(endings.allDone, `${dayKey}:done`);
  if (notes === 1) return dailyPick(endings.quiet, `${dayKey}:quiet`);
  if (hour < 12) return dailyPick(endings.morning, `${dayKey}:am`);
  return hour < 17 ? footer : dailyPick(endings.evening, `${dayKey}:pm`);
}
