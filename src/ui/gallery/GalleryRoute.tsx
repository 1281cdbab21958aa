import { Redirect } from 'expo-router';
import { lazy, Suspense } from 'react';
import { FOR_TESTERS } from '@/platform/testers';

const Gallery = lazy(() => import('./Gallery'));

/** Everybody else is sent to Today, and never loads it. */
export function GalleryRoute() {
  if (!FOR_TESTERS) return <Redirect href="/" />;
  return (
    <Suspense>
      <Gallery />
    </Suspense>
  );
}
