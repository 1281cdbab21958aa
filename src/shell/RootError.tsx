import type { ErrorBoundaryProps } from 'expo-router';
import { useEffect } from 'react';
import { ScreenError } from '@/ui/ScreenError';
import { splash } from './launch/splash';

/** Shown when rendering the application itself throws an error. */
export function RootError({ retry }: Pick<ErrorBoundaryProps, 'retry'>) {
  useEffect(() => splash.lift(), []);
  return <ScreenError retry={retry} />;
}
