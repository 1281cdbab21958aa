import { lazy, Suspense } from 'react';
import { mapPictures } from '@/platform/mapPictures';
import { EmptyMap } from './EmptyMap';

export type MapPreviewProps = {
  readonly latitude: number;
  readonly longitude: number;
  readonly dark: boolean;
};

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
