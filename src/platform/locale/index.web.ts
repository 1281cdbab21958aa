import { type WeekStart, weekStartFrom } from '@/model/time/monthGrid';
import type { ReadLocale } from './types';

type WeekInfo = { firstDay: number };

/** Browsers give the week either way, or not at all, and count Sunday as 7. */
function firstWeekday(locale: Intl.Locale): WeekStart {
  const { getWeekInfo, weekInfo } = locale as { getWeekInfo?: () => WeekInfo; weekInfo?: WeekInfo };
  const week = getWeekInfo?.call(locale) ?? weekInfo;
  return weekStartFrom(week && (week.firstDay % 7) + 1);
}

/** Browsers may name a language that isn't one, such as "C" on a bare Linux. */
function isLanguage(tag: string): boolean {
  try {
    return Intl.getCanonicalLocales(tag).length > 0;
  } catch {
    return false;
  }
}

export const readLocale: ReadLocale = () => {
  const tag = [navigator.language, ...navigator.languages].find(isLanguage) ?? 'en-US';
  const locale = new Intl.Locale(tag);
  const { hourCycle } = new Intl.DateTimeFormat(tag, { hour: 'numeric' }).resolvedOptions();
  return {
    tag,
    region: locale.region ?? locale.maximize().region ?? null,
    // Browsers take long to find it, and a start needs only the hours.
    get firstWeekday() {
      return firstWeekday(locale);
    },
    hours: hourCycle === 'h23' || hourCycle === 'h24' ? '24' : '12',
  };
};
