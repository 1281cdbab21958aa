import { EmptyMap } from './EmptyMap';
import type { MapPreviewProps } from './mapPreviewProps';

/** Browsers have no maps of their own. */
export const MapPreview = (_place: MapPreviewProps) => <EmptyMap />;
