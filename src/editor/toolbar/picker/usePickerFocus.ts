import type { WritingSurfaceProps } from '@/editor/field/writingSurfaceProps';

/** In the browser, moves the focus into the open picker. Nothing to do on a phone. */
export const usePickerFocus = (): WritingSurfaceProps['ref'] => null;
