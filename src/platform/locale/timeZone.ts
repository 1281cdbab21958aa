import { requireOptionalNativeModule } from 'expo';

/** From `modules/time-zone`. */
type Engine = { readAgain(): void };

/** Makes `Date` use the phone's present time zone. The JavaScript engine never notices a change by itself. */
export function readTimeZone(): void {
  try {
    requireOptionalNativeModule<Engine>('VellumaryTimeZone')?.readAgain();
  } catch {
    // The next start reads it.
  }
}

let known: string | null | undefined;

/** Calls `readTimeZone` if this isn't the zone of the last call. */
export function followTimeZone(zone: string | null = null): void {
  if (known !== undefined && zone !== known) readTimeZone();
  known = zone;
}
