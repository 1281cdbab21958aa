import type { Settings } from '@/model/settings';
import * as phone from '@/platform/haptics';
import type { Impact, Notice } from '@/platform/haptics/types';
import { useNotes } from '@/state/useNotes';

/** `calm` plays one soft tick for every effect, and `crazy` plays stronger ones. */
type HapticsMode = 'off' | 'calm' | 'normal' | 'crazy';
export type GemPattern = readonly (readonly [delay: number, strength: Impact])[];

function hapticsMode(
  settings: Pick<Settings, 'haptics' | 'lowSensory' | 'crazyStyle' | 'reduceMotion'>,
): HapticsMode {
  if (!settings.haptics) return 'off';
  if (settings.lowSensory) return 'calm';
  return settings.crazyStyle && !settings.reduceMotion ? 'crazy' : 'normal';
}

export async function impactAsync(strength: Impact = 'medium'): Promise<void> {
  play((mode) => {
    const gentle = strength === 'light' || strength === 'soft';
    phone.impact(mode === 'normal' ? strength : gentle ? 'heavy' : 'rigid');
  });
}

/** An impact that Crazy Style doesn't make stronger. */
export async function exactImpactAsync(strength: Impact): Promise<void> {
  play(() => phone.impact(strength));
}

export async function notificationAsync(notice: Notice = 'success'): Promise<void> {
  play((mode) => {
    if (mode === 'crazy' && notice === 'success') playPattern(TRIPLE_PULSE);
    phone.notify(notice);
  });
}

/** The light tick of a changed choice. */
export async function selectionAsync(): Promise<void> {
  play((mode) => (mode === 'crazy' ? phone.impact('medium') : phone.selection()));
}

/** Plays each impact after its delay. */
export function gemSignature(pattern: GemPattern): void {
  play(() => playPattern(pattern));
}

const TRIPLE_PULSE: GemPattern = [
  [0, 'heavy'],
  [90, 'heavy'],
  [180, 'heavy'],
];

function play(effect: (mode: 'normal' | 'crazy') => void): void {
  const mode = hapticsMode(useNotes.getState().settings);
  if (mode === 'calm') phone.selection();
  else if (mode !== 'off') effect(mode);
}

function playPattern(pattern: GemPattern): void {
  for (const [delay, strength] of pattern) setTimeout(() => phone.impact(strength), delay);
}
