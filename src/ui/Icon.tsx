import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { type IconShape, IONICONS, MATERIAL_ICONS } from './iconShapes';

// The type-check knows the names that are drawn already: `npm run icons -- bell` adds another.
export type Ionicon = keyof typeof IONICONS;
export type MaterialIcon = keyof typeof MATERIAL_ICONS;
/** Either set will do: `md` is drawn when both are given. */
type IconName =
  | { readonly md: MaterialIcon; readonly fallback?: Ionicon }
  | { readonly md?: undefined; readonly fallback: Ionicon };

type IconProps = IconName & {
  size?: number;
  color: string;
  style?: StyleProp<ViewStyle>;
};

/** One glyph. Assistive technology passes over it: the control around it carries the label. */
export function Icon({ md, fallback, size = 20, color, style }: IconProps) {
  const shapes: readonly IconShape[] = md ? MATERIAL_ICONS[md] : IONICONS[fallback];
  const box = md ? 24 : 512;
  return (
    <View
      style={style}
      aria-hidden
      accessibilityElementsHidden
      importantForAccessibility="no-hide-descendants"
    >
      <Svg width={size} height={size} viewBox={`0 0 ${box} ${box}`}>
        {shapes.map(([path, lineWidth]) =>
          lineWidth ? (
            <Path
              key={path}
              d={path}
              fill="none"
              stroke={color}
              strokeWidth={lineWidth}
              strokeLinecap="round"
              strokeLinejoin="round"
            />
          ) : (
            <Path key={path} d={path} fill={color} />
          ),
        )}
      </Svg>
    </View>
  );
}
