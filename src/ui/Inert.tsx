import { type ComponentRef, type ReactNode, useLayoutEffect, useRef } from 'react';
import { Platform, type StyleProp, View, type ViewStyle } from 'react-native';

type InertProps = {
  /** Whether the content is inert now. */
  active?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Shows its children, but their controls can't be touched, focused or read by a screen reader. */
export function Inert({ active = true, style, children }: InertProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  const focused = useRef<Element>(null);
  useLayoutEffect(() => {
    if (Platform.OS !== 'web') return;
    // In the browser `aria-hidden` alone leaves the controls reachable with the Tab key.
    const box = view.current as unknown as HTMLElement;
    box.inert = active;
    const { activeElement, body } = document;
    if (active) {
      focused.current = box.contains(activeElement) ? activeElement : null;
    } else if (activeElement === body && focused.current instanceof HTMLElement) {
      // The browser took the focus away, and nothing else has it now.
      focused.current.focus({ preventScroll: true });
    }
  }, [active]);
  return (
    <View
      ref={view}
      aria-hidden={active}
      importantForAccessibility={active ? 'no-hide-descendants' : 'auto'}
      pointerEvents={active ? 'none' : 'auto'}
      style={style}
    >
      {children}
    </View>
  );
}
