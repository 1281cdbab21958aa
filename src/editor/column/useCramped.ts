import { useUI } from '@/state/useUI';
import { useWindowHeight } from '@/ui/window/useWindowHeight';
import { isCramped } from './caretBand';
import { coveredHeight } from './coveredHeight';

/** Whether headers have to make room for what is being written, as on a phone that lies on its side. */
export function useCramped(): boolean {
  const windowHeight = useWindowHeight();
  return useUI((ui) => ui.editing !== null && isCramped(windowHeight, coveredHeight(ui)));
}
