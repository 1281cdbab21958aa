import type { ViewProps } from 'react-native';

type Turns = {
  readonly next: () => void;
  readonly previous: () => void;
  /** Called by Return, as by the page's large button. */
  readonly goOn: () => void;
};

/** Returns properties for a view in which the arrow keys turn the pages. */
export type PageKeys = (turns: Turns) => ViewProps;
