// Decides what a launch does with the notes it finds. Pure: it touches no file. No plan ever deletes anything: a
// damaged database is set aside, and a copy is only read.
import type { Millis } from '@/model/records';
import { bestCandidate, type SavedCopy } from '../copies/copyPlan';

/** The result of one attempt to open the database and read it. */
export type OpenProbe =
  | {
      readonly ok: true;
      /** Notes and pages. */
      readonly notes: number;
      readonly hasSettings: boolean;
      readonly legacyImported: boolean;
      /** Written by a later version of the application. */
      readonly newer: boolean;
    }
  | { readonly ok: false; readonly error: 'corrupt' | 'transient'; readonly attempts: number };

export type LaunchPlan =
  | { readonly do: 'retry'; readonly afterMs: Millis }
  | {
      readonly do:
        | 'blocked'
        | 'newer'
        | 'load'
        | 'fresh'
        | 'importLegacy'
        | 'restore'
        | 'setAsideAndRestore';
    };

/** The waits before the second, third and fourth attempt to open. */
const OPEN_RETRY_MS: readonly Millis[] = [250, 500, 1000];

export function planLaunch(
  probe: OpenProbe,
  copies: readonly SavedCopy[],
  now: Millis,
): LaunchPlan {
  const best = bestCandidate(copies, now);
  if (!probe.ok) {
    if (probe.error === 'corrupt') {
      return { do: best?.newer ? 'newer' : 'setAsideAndRestore' };
    }
    const afterMs = OPEN_RETRY_MS[probe.attempts - 1];
    return afterMs === undefined ? { do: 'blocked' } : { do: 'retry', afterMs };
  }
  if (probe.newer) return { do: 'newer' };
  if (probe.notes > 0 || probe.hasSettings) return { do: 'load' };
  if (best) return { do: best.newer ? 'newer' : 'restore' };
  return { do: probe.legacyImported ? 'fresh' : 'importLegacy' };
}
