import {
  type ReactNode,
  useDeferredValue,
  useEffect,
  useInsertionEffect,
  useMemo,
  useState,
} from 'react';
import { useColorScheme } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { dressSurroundings, setScheme, wantsHighContrast } from '@/platform/appearance';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { useWriting } from '@/state/useWriting';
import type { Colour } from './colour';
import { type Palette, readable } from './palette';
import { forcedScheme, type LookSettings, themeContext } from './themeContext';
import { PassingAccent, ThemeValue } from './useTheme';

type ThemeProviderProps = {
  /** Motion is reduced: the accent doesn't change by itself. */
  still?: boolean;
  children: ReactNode;
};

/** Provides the theme to everything below it, from the user's settings and those of the phone. */
export function ThemeProvider({ still = false, children }: ThemeProviderProps) {
  const settings = useLookSettings();
  const phoneIsDark = useColorScheme() === 'dark';
  const highContrast = useHighContrast();

  const theme = useMemo(
    () => themeContext(settings, { dark: phoneIsDark, highContrast }),
    [settings, phoneIsDark, highContrast],
  );

  const scheme = forcedScheme(settings);
  useEffect(() => setScheme(scheme), [scheme]);
  // An insertion effect runs before any layout is measured: the browser recomputes every style after this.
  useInsertionEffect(() => dressSurroundings(theme.colors), [theme.colors]);

  const passing = usePassingColour(theme.colors);
  return (
    <ThemeValue value={theme}>
      <PassingAccent value={still || theme.lowSensory ? null : passing}>{children}</PassingAccent>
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

/**
 * The colour that replaces the accent for a while (`passingAccent`). It may change twice a second. While the
 * user writes, only its start and end count: otherwise every tick box would re-render between two letters.
 */
function usePassingColour({ accent, onAccent }: Palette): Colour | null {
  const asked = useUI((ui) => ui.passingAccent);
  const writing = useWriting();
  const [colour, setColour] = useState(asked);
  if (colour !== asked && !(writing && colour && asked)) setColour(asked);
  // Text on the accent must be readable on this colour, too.
  return useDeferredValue(colour && readable(colour, [onAccent], accent));
}
