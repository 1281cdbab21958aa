import type { ViewProps } from 'react-native';

type Turns = { readonly next: () => void; readonly previous: () => void };

/** Lets the arrow keys turn the pages in a view that is given this. */
export type PageKeys = (turns: Turns) => ViewProps;
