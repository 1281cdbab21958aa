import type { Millis } from '@/model/records';
import { dayKeyFor, daysBetween } from '@/model/time/dayKey';
import { holidaysOn, windowOn } from '@/theme/catalogue/seasonalWindows';
import { themeById } from '@/theme/catalogue/themeById';
import type { FunEvent } from './FunEvent';

const YEAR: Millis = 365 * 24 * 60 * 60 * 1000;

type Worn = {
  readonly theme: string;
  /** One of `THEME_MIXES`. */
  readonly mix: string;
};

/** The events for opening the application, or returning to it. */
export function openEvents(now: Date, installedAt: Millis | null, worn: Worn): FunEvent[] {
  const today = dayKeyFor(now);
  const events = holidayEvents(today, worn);
  if (installedAt !== null && now.getTime() - installedAt >= YEAR) {
    const message = 'A year of Vellumary together 🎂';
    events.push({ key: 'year-1', message, once: true, milestone: true });
  }
  if (today.endsWith('-02-29')) {
    events.push({ key: `leap:${today}`, message: 'Bonus day! Use it wisely ✨', once: true });
  }
  return events;
}

function holidayEvents(today: string, { theme, mix }: Worn): FunEvent[] {
  const open = holidaysOn(today);
  // Don't suggest a holiday's theme to users who already have one of today's, or get them automatically.
  if (open.includes(theme) || mix === 'seasonal') return [];
  const [id = ''] = open;
  const window = windowOn(id, today);
  const { id: found, name } = themeById(id);
  if (!window || found !== id) return [];
  const days = daysBetween(today, window.to) + 1;
  const stay = days <= 1 ? 'today' : `for ${days} days`;
  const message = `The ${name} theme is here ${stay}, in Settings › Theme`;
  return [{ key: `holiday-${id}:${window.from}`, message, once: true }];
}
