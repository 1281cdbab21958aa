import { type ComponentRef, type ReactNode, useLayoutEffect, useRef } from 'react';
import { Platform, type StyleProp, View, type ViewStyle } from 'react-native';

type OnlySeenProps = {
  /** Whether it is so now. */
  active?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Controls in it can't be touched, read out or reached with a key. */
export function OnlySeen({ active = true, style, children }: OnlySeenProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  useLayoutEffect(() => {
    // Without it the Tab key would still find what is hidden from a screen reader.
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
