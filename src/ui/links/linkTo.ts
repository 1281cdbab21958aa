import { type Href, router } from 'expo-router';
import type { GestureResponderEvent } from 'react-native';

/**
 * Props that make a view a link to a screen. In the browser it has a real address, so that the user can open it
 * in a new tab.
 *
 *     <Touchable {...linkTo('/day/2026-03-02')}>
 */
export const linkTo = (path: string, open = () => router.push(path as Href)) =>
  ({
    href: path,
    role: 'link',
    onPress: (press: GestureResponderEvent) => {
      const { ctrlKey, metaKey, shiftKey } = press.nativeEvent as Partial<MouseEvent>;
      if (ctrlKey || metaKey || shiftKey) return;
      press.preventDefault();
      open();
    },
  }) as const;
