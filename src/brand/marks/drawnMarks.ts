import { Platform } from 'react-native';
import { useNotes } from '@/state/useNotes';
import { wornTheme } from '@/theme/catalogue/themeById';
import { laterFile } from '@/ui/laterFile';

type Marks = typeof import('./themeMarks');

const FILE = laterFile<Marks>(
  () => import('./themeMarks'),
  Platform.OS === 'web' ? undefined : () => require('./themeMarks'),
);

export const useDrawnMarks = (wanted: boolean) => FILE.use(wanted)?.THEME_MARKS;

/** The worn theme's is there before the first screen, so that no squiggle turns into it there. */
export async function bringWornMark(): Promise<void> {
  const { theme, gemsWon, lowSensory } = useNotes.getState().settings;
  const mark = wornTheme(theme, gemsWon).plus?.mark;
  if (mark && !mark.startsWith('glyph:') && !lowSensory) await FILE.bring();
}
