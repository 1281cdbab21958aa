import { getCalendars, getLocales } from 'expo-localization';
import type { ReadLocale } from './types';

export const readLocale: ReadLocale = () => {
  const [locale] = getLocales();
  const [calendar] = getCalendars();
  return {
    tag: locale?.languageTag ?? 'en-US',
    region: locale?.regionCode ?? null,
    firstWeekday: (calendar?.firstWeekday ?? 1) - 1, // The phone counts from 1 for Sunday.
    hours: calendar?.uses24hourClock ? '24' : '12',
  };
};
