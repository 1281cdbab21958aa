declare module 'react-native-web' {
  import type { ReactElement } from 'react';

  /** An element of the browser that takes the styles and names of React Native. */
  export function unstable_createElement(type: string, props: object): ReactElement;
}
