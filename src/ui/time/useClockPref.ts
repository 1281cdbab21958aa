import { create } from 'zustand';
import { setPhoneLocale } from '@/model/text/phoneLocale';
import { type ClockPref, clockPref, setClockPref } from '@/model/time/clockTime';
import { onAppState } from '@/platform/appState';
import { readLocale } from '@/platform/locale';

const useStoredPref = create<{ readonly pref: ClockPref }>(() => ({ pref: clockPref() }));

/** Whether the phone uses 12 or 24 hours. Call it in views that show a time: they re-render when it changes. */
export const useClockPref = (): ClockPref => useStoredPref(({ pref }) => pref);

/** Reads the phone's clock setting and language, for all functions that format or parse a time. */
export function readPhoneClock(): void {
  const { hours: pref, tag } = readLocale();
  setClockPref(pref);
  setPhoneLocale(tag);
  if (pref !== useStoredPref.getState().pref) useStoredPref.setState({ pref });
}

/** Calls `readPhoneClock` now and whenever the user returns. */
export function followPhoneClock(): void {
  readPhoneClock();
  onAppState((state) => state === 'active' && readPhoneClock());
}
