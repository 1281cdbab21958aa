import { create } from 'zustand';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import type { ThemeKind } from '@/theme/catalogue/themeKinds';
import type { Voices } from './voiceRow';

/** The browser fetches a file when one of its voices is first asked for, and keeps it for later starts. */
const FILES: Readonly<Record<ThemeKind, () => Promise<Voices>>> = {
  classic: async () => (await import('./classicVoices')).CLASSIC_VOICES,
  plus: async () => (await import('./plusVoices')).PLUS_VOICES,
  seasonal: async () => (await import('./seasonalVoices')).SEASONAL_VOICES,
  gem: async () => (await import('./gemVoices')).GEM_VOICES,
};

const RETRY_MS: Millis = 30_000;

const useLoaded = create<Partial<Record<ThemeKind, Voices>>>(() => ({}));
const requests = new Map<ThemeKind, Promise<void>>();

export function voicesOf(kind: ThemeKind): Voices | undefined {
  void loadVoices(kind);
  return useLoaded.getState()[kind];
}

export function loadVoices(kind: ThemeKind): Promise<void> {
  const asked = requests.get(kind) ?? fetchVoices(kind);
  requests.set(kind, asked);
  return asked;
}

async function fetchVoices(kind: ThemeKind): Promise<void> {
  try {
    useLoaded.setState({ [kind]: await FILES[kind]() });
  } catch {
    after(RETRY_MS, () => requests.delete(kind));
  }
}

export const useLoadedVoices = (): void => void useLoaded();
