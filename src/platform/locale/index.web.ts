import { type WeekStart, weekStartFrom } from '@/model/time/monthGrid';
import type { ReadLocale } from './types';

type WeekInfo = { firstDay: number };

/** Some browsers have a method for this, some a property, and some neither. Sunday is 7. */
function firstWeekday(locale: Intl.Locale): WeekStart {
  const { getWeekInfo, weekInfo } = locale as { getWeekInfo?: () => WeekInfo; weekInfo?: WeekInfo };
  const week = getWeekInfo?.call(locale) ?? weekInfo;
  return weekStartFrom(week && (week.firstDay % 7) + 1);
}

/** Browsers may return an invalid language, such as "C" on a minimal Linux. */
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
    // Computed only when needed: it is slow, and the start needs only `hours`.
    get firstWeekday() {
      return firstWeekday(locale);
    },
    hours: hourCycle === 'h23' || hourCycle === 'h24' ? '24' : '12',
  };
};
