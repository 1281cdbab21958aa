import { getCalendars, getLocales } from 'expo-localization';
import { weekStartFrom } from '@/model/time/monthGrid';
import { followTimeZone } from './timeZone';
import type { ReadLocale } from './types';

export const readLocale: ReadLocale = () => {
  const [locale] = getLocales();
  const [calendar] = getCalendars();
  followTimeZone(calendar?.timeZone);
  return {
    tag: locale?.languageTag ?? 'en-US',
    region: locale?.regionCode ?? null,
    firstWeekday: weekStartFrom(calendar?.firstWeekday),
    hours: calendar?.uses24hourClock ? '24' : '12',
  };
};
