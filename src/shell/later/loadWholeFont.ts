import { useNotes } from '@/state/useNotes';
import { loadFont } from '@/theme/fontAssets';
import { fontById } from '@/theme/fonts';

/** Has the face at hand that only the dark needs, before anybody goes there. */
export function loadWholeFont(): () => void {
  void loadFont(fontById(useNotes.getState().settings.font));
  return () => {};
}
