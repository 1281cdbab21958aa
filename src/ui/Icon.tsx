import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { type IconShape, IONICONS, MATERIAL_ICONS } from './iconShapes';

// The names of all bundled icons. `npm run icons -- bell` adds another.
export type Ionicon = keyof typeof IONICONS;
export type MaterialIcon = keyof typeof MATERIAL_ICONS;
/** An icon from either set. With both names, `md` is drawn. */
type IconName =
  | { readonly md: MaterialIcon; readonly fallback?: Ionicon }
  | { readonly md?: undefined; readonly fallback: Ionicon };

type IconLook = { size?: number; color: string; style?: StyleProp<ViewStyle> };

/** An icon, hidden from assistive technology: the control around it has the label. */
export function Icon({ md, fallback, ...look }: IconName & IconLook) {
  return md ? (
    <IconDrawing {...look} shapes={MATERIAL_ICONS[md]} box={24} />
  ) : (
    <IconDrawing {...look} shapes={IONICONS[fallback]} />
  );
}

type IconDrawingProps = IconLook & { shapes: readonly IconShape[]; box?: number };

/** Draws an icon that isn't in a set because only one place uses it. */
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
