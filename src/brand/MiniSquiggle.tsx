import { View } from 'react-native';
import Svg from 'react-native-svg';
import { BRAND } from '@/theme/palette';
import { Hopping } from '@/ui/motion/Hopping';
import { PenStroke } from './PenStroke';
import { useSquiggleInk } from './useSquiggleInk';

type MiniSquiggleProps = { color?: string; hop?: boolean };

export const MINI_SQUIGGLE = { width: 13.5, height: 5.7 } as const;

const WAVES =
  'M2.5 6.5C4.8 3.8 7.2 3.8 9.5 6.5C11.8 9.2 14.2 9.2 16.5 6.5C18.8 3.8 21.2 3.8 23.5 6.5';

/** The squiggle as it goes along with a text. */
export function MiniSquiggle({ color = BRAND.blue, hop = true }: MiniSquiggleProps) {
  const ink = useSquiggleInk(color);
  const drawing = (
    <Svg {...MINI_SQUIGGLE} viewBox="0 0 26 11" aria-hidden>
      <PenStroke d={WAVES} stroke={ink} strokeWidth={2.8} />
    </Svg>
  );
  return hop ? (
    <Hopping height={2.5} style={MINI_SQUIGGLE}>
      {drawing}
    </Hopping>
  ) : (
    <View style={MINI_SQUIGGLE}>{drawing}</View>
  );
}
