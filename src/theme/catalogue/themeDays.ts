import type { DayKey } from '@/model/records';
import { parseDayKey } from '@/model/time/dayKey';
import { formatDayMonth } from '@/model/time/formatDay';
import { holidaysOn, seasonFor, windowOn } from './seasonalWindows';
import type { ThemeDef } from './themeDef';

/** Whether a theme can be used on a day. Seasonal themes are limited to their season or holiday. */
export function themeAvailable(
  { seasonal }: ThemeDef,
  day: DayKey,
  region?: string | null,
): boolean {
  if (!seasonal) return true;
  if (seasonal.kind === 'holiday') return holidaysOn(day).includes(seasonal.id);
  return seasonFor(parseDayKey(day), region) === seasonal.id;
}

/** How long a holiday theme stays: "Here today" or "Here until 4 January". */
export function holidayUntil({ seasonal }: ThemeDef, day: DayKey): string | null {
  const window = seasonal?.kind === 'holiday' && windowOn(seasonal.id, day);
  if (!window) return null;
  return window.from === window.to
    ? 'Here today'
    : `Here until ${formatDayMonth(window.to, 'en-GB')}`;
}
