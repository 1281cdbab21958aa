import type { ErrorBoundaryProps } from 'expo-router';
import { useEffect } from 'react';
import { ScreenError } from '@/ui/ScreenError';
import { splash } from './launch/splash';

/** What is shown when the application itself can't be drawn. */
export function RootError({ retry }: Pick<ErrorBoundaryProps, 'retry'>) {
  useEffect(() => splash.lift(), []);
  return <ScreenError retry={retry} />;
}
