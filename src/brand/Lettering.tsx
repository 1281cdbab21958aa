import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, G, LinearGradient, Path, Stop } from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { BRAND } from '@/theme/palette';
import { useThemeOptional } from '@/theme/useTheme';
import { Hopping } from '@/ui/motion/Hopping';
import { BRAND_ART } from './art/brandArt';
import { useSquiggleInk } from './useSquiggleInk';
import { useWornMark } from './useWornMark';

export type LetteringLook = {
  /** Of the letters, where it isn't their own white or near-black. */
  color?: string;
  /** Of the squiggle. */
  accent?: string;
  /** As of a font: a capital is 0.71 of it high. */
  size?: number;
  hop?: boolean;
};

type LetteringProps = LetteringLook & {
  word: string;
  letters: readonly string[];
  /** Where the last letter ends. */
  width?: number;
  gold?: boolean;
};

const { capHeight, viewBox, squiggle, squiggleStroke } = BRAND_ART.wordmark;
const [, TOP, WIDTH, HEIGHT] = viewBox;
/** Where the application's name ends. The squiggle keeps the same distance to every other word. */
const NAME_END = 556.6;
/** Above and below the squiggle, so that its drawing doesn't cut off its round ends. */
const ROOM = 12;
/** A theme's mark is larger than the squiggle, and reaches further to the right. */
const MARK_ROOM = 32;
const MARK_WIDER = 40;

/** A word in the letters of the application's name, and the squiggle after it. */
export function Lettering({
  word,
  letters,
  width = NAME_END,
  gold = false,
  ...look
}: LetteringProps) {
  const isDark = useThemeOptional()?.dark ?? false;
  const { color = isDark ? '#FFFFFF' : BRAND.charcoal, accent = BRAND.blue } = look;
  const { size = 28, hop = false } = look;
  const ink = useSquiggleInk(accent);
  const unit = (size * 0.71) / capHeight;
  const shift = width - NAME_END;
  const mark = useWornMark();
  const room = mark ? MARK_ROOM : ROOM;
  const frame = (left: number, around: number, wider = 0) => ({
    width: (WIDTH + shift + wider) * unit,
    height: (HEIGHT + 2 * around) * unit,
    viewBox: `${left} ${TOP - around} ${WIDTH + shift + wider} ${HEIGHT + 2 * around}`,
  });
  const Layer = hop ? Hopping : View;
  return (
    <View
      accessible
      role="heading"
      aria-label={word}
      style={[styles.word, { height: size * 1.15 }]}
    >
      <View>
        <Svg {...frame(0, 0)}>
          {gold ? <GoldLetters letters={letters} /> : <Path d={letters.join('')} fill={color} />}
        </Svg>
        <Layer style={[styles.squiggle, { top: -room * unit }]}>
          <Svg {...frame(-shift, room, mark ? MARK_WIDER : 0)}>
            {mark ? (
              <G transform="translate(572 77.44) scale(1.4)">{mark(squiggleStroke)}</G>
            ) : (
              <PenStroke d={squiggle} stroke={ink} strokeWidth={squiggleStroke} />
            )}
          </Svg>
        </Layer>
      </View>
    </View>
  );
}

/** Each letter is lit by itself, as in a row of gilded ones. */
function GoldLetters({ letters }: { letters: readonly string[] }) {
  const id = useId();
  return (
    <>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0.35" y2="1">
          <Stop offset="0" stopColor="#FFF3B0" />
          <Stop offset="0.45" stopColor="#E9C868" />
          <Stop offset="0.75" stopColor="#B8902F" />
          <Stop offset="1" stopColor="#F2D78A" />
        </LinearGradient>
      </Defs>
      {letters.map((letter) => (
        <Path key={letter} d={letter} fill={`url(#${id})`} />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  word: { alignItems: 'flex-start', justifyContent: 'flex-end' },
  squiggle: { position: 'absolute', left: 0, pointerEvents: 'none' },
});
