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
  useLayoutEffect(() => {
    // In the browser `aria-hidden` alone leaves the controls reachable with the Tab key.
    if (Platform.OS === 'web') Object.assign(view.current ?? {}, { inert: active });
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
