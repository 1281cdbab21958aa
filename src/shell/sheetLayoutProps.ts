import type { NativeStackNavigationOptions } from 'expo-router';
import type { ReactElement } from 'react';

type SheetLayoutProps = {
  readonly route: { readonly name: string };
  readonly options: NativeStackNavigationOptions;
  readonly children: ReactElement;
};

/** What the router puts around each screen. */
export type SheetLayout = (props: SheetLayoutProps) => ReactElement;
