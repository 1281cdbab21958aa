import { Redirect, Stack } from 'expo-router';
import { FOR_TESTERS } from '@/platform/testers';
import { useTheme } from '@/theme/useTheme';
import { Gallery } from './Gallery';

/** Everybody else is sent to Today, and never loads it. */
export function GalleryRoute() {
  const { colors } = useTheme();
  if (!FOR_TESTERS) return <Redirect href="/" />;
  const headerStyle = { backgroundColor: colors.groupedBackground };
  return (
    <>
      <Stack.Screen options={{ title: 'Gallery', headerStyle }} />
      <Gallery />
    </>
  );
}
