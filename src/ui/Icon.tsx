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

type IconLook = { size?: number; color: string; style?: StyleProp<ViewStyle> };

/** One glyph. Assistive technology passes over it: the control around it carries the label. */
export function Icon({ md, fallback, ...look }: IconName & IconLook) {
  return md ? (
    <IconDrawing {...look} shapes={MATERIAL_ICONS[md]} box={24} />
  ) : (
    <IconDrawing {...look} shapes={IONICONS[fallback]} />
  );
}

type IconDrawingProps = IconLook & { shapes: readonly IconShape[]; box?: number };

/** The same for a glyph that only one place has. */
export function IconDrawing({ shapes, box = 512, size = 20, color, style }: IconDrawingProps) {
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
