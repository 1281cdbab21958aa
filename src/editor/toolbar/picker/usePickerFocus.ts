import type { WritingSurfaceProps } from '@/editor/field/writingSurfaceProps';

/** Leads the keys of a real keyboard into the open picker. On a phone there are none. */
export const usePickerFocus = (): WritingSurfaceProps['ref'] => null;
