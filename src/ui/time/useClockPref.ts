import { create } from 'zustand';
import { setPhoneLocale } from '@/model/text/phoneLocale';
import { type ClockPref, clockPref, setClockPref } from '@/model/time/clockTime';
import { onAppState } from '@/platform/appState';
import { readLocale } from '@/platform/locale';

const useHeldPref = create<{ readonly pref: ClockPref }>(() => ({ pref: clockPref() }));

/** The phone's clock, of 12 or 24 hours. A view that shows a time uses it to be drawn anew with it. */
export const useClockPref = (): ClockPref => useHeldPref((held) => held.pref);

/** Hands the phone's clock to every text that shows or names a time. */
export function readPhoneClock(): void {
  const { hours: pref, tag } = readLocale();
  setClockPref(pref);
  setPhoneLocale(tag);
  if (pref !== useHeldPref.getState().pref) useHeldPref.setState({ pref });
}

/** The same, again whenever the user returns. */
export function followPhoneClock(): void {
  readPhoneClock();
  onAppState((state) => state === 'active' && readPhoneClock());
}
