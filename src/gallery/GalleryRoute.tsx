import { Redirect, Stack } from 'expo-router';
import { lazy, Suspense } from 'react';
import { FOR_TESTERS } from '@/platform/testers';
import { useTheme } from '@/theme/useTheme';

const Gallery = lazy(() => import('./Gallery'));

/** The gallery for testers. Other users are redirected to Today, and never load it. */
export function GalleryRoute() {
  const { colors } = useTheme();
  if (!FOR_TESTERS) return <Redirect href="/" />;
  const headerStyle = { backgroundColor: colors.groupedBackground };
  return (
    <Suspense>
      <Stack.Screen options={{ title: 'Gallery', headerStyle }} />
      <Gallery />
    </Suspense>
  );
}
