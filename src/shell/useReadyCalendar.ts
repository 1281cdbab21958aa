import { router, useSegments } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { tabOf } from '@/ui/useWide';
import { whenNobodyWrites } from './whenNobodyWrites';

/** Today is drawn and quiet by then. */
const QUIET_MS: Millis = 600;

/** Years of notes take a while to go through. So the calendar does it before anybody opens it. */
export function useReadyCalendar(): void {
  const isOpen = tabOf(useSegments()) === '(calendar)';
  const wasOpened = useRef(false);
  useEffect(() => {
    if (isOpen) wasOpened.current = true;
  }, [isOpen]);

  const prepare = useEffectEvent(() => {
    if (!wasOpened.current) router.prefetch('/calendar');
  });
  useEffect(() => {
    let stop = after(QUIET_MS, () => {
      stop = whenNobodyWrites(prepare);
    });
    return () => stop();
  }, []);
}
