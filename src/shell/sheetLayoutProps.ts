import type { NativeStackNavigationOptions } from 'expo-router';
import type { ReactElement } from 'react';

type SheetLayoutProps = {
  readonly route: { readonly name: string };
  readonly options: NativeStackNavigationOptions;
  readonly children: ReactElement;
};

/** The router's `screenLayout`: wraps each screen. */
export type SheetLayout = (props: SheetLayoutProps) => ReactElement;
