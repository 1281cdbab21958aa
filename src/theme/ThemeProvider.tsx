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

  const passing = usePassingColour(theme.colors);
  return (
    <ThemeValue value={theme}>
      <PassingAccent value={theme.lowSensory ? null : passing}>{children}</PassingAccent>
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
 * The colour that somebody put in the accent's place. It may change twice a second: while somebody
 * writes it only comes and goes, or every tick box would be drawn again between two letters.
 */
function usePassingColour({ accent, onAccent }: Palette): Colour | null {
  const asked = useUI((ui) => ui.passingAccent);
  const writing = useWriting();
  const [colour, show] = useState(asked);
  if (colour !== asked && !(writing && colour && asked)) show(asked);
  // What stands on the accent stands on this, too.
  return useDeferredValue(colour && readable(colour, [onAccent], accent));
}
