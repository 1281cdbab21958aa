import { useNotes } from '@/state/useNotes';
import { loadFont } from '@/theme/fontAssets';
import { fontById } from '@/theme/fonts';

/** Also loads the face that only dark themes use, so that the text doesn't change its font when one is chosen. */
export function loadWholeFont(): void {
  void loadFont(fontById(useNotes.getState().settings.font));
}
