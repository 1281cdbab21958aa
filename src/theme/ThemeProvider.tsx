import { type ReactNode, useEffect, useInsertionEffect, useMemo, useState } from 'react';
import { useColorScheme } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { dressSurroundings, setScheme, wantsHighContrast } from '@/platform/appearance';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import type { Colour } from './colour';
import { PARTY_MS, PARTY_STEP_MS, partyColour } from './partyColour';
import { forcedScheme, type LookSettings, themeContext } from './themeContext';
import { PartyAccent, ThemeValue } from './useTheme';

/** Dresses everything below it in what the user chose and the phone asks for. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const settings = useLookSettings();
  const phoneIsDark = useColorScheme() === 'dark';
  const highContrast = useHighContrast();

  const theme = useMemo(
    () => themeContext(settings, { dark: phoneIsDark, highContrast }),
    [settings, phoneIsDark, highContrast],
  );

  const scheme = forcedScheme(settings);
  useEffect(() => setScheme(scheme), [scheme]);
  // Before anything is measured: the browser works out every style anew for it.
  useInsertionEffect(() => dressSurroundings(theme.colors), [theme.colors]);

  const party = usePartyTimer();
  return (
    <ThemeValue value={theme}>
      <PartyAccent value={theme.lowSensory ? null : party}>{children}</PartyAccent>
    </ThemeValue>
  );
}

function useLookSettings(): LookSettings {
  return useNotes(
    useShallow(({ settings }) => ({
      appearance: settings.appearance,
      theme: settings.theme,
      font: settings.font,
      lowSensory: settings.lowSensory,
      gemsWon: settings.gemsWon,
    })),
  );
}

function useHighContrast(): boolean {
  const [wanted, setWanted] = useState(false);
  useEffect(() => {
    wantsHighContrast().then(setWanted);
  }, []);
  return wanted;
}

/** The colour of the party that runs now. */
function usePartyTimer(): Colour | null {
  const until = useUI((ui) => ui.partyUntil);
  const [colour, setColour] = useState<Colour | null>(null);

  useEffect(() => {
    const show = () => {
      const next = partyColour(Date.now() - (until - PARTY_MS));
      setColour(next);
      if (!next) clearInterval(timer);
    };
    const timer = setInterval(show, PARTY_STEP_MS);
    show();
    return () => clearInterval(timer);
  }, [until]);

  return colour;
}
