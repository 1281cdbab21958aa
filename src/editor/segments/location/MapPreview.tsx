import { lazy, Suspense } from 'react';
import { mapPictures } from '@/platform/mapPictures';
import { EmptyMap } from './EmptyMap';
import type { MapPreviewProps } from './mapPreviewProps';

const LiveMap = lazy(() => import('./LiveMap'));

/** The surroundings of a place. */
export function MapPreview(place: MapPreviewProps) {
  if (!mapPictures.drawsMaps) return <EmptyMap />;
  return (
    <Suspense fallback={<EmptyMap />}>
      <LiveMap {...place} />
    </Suspense>
  );
}
