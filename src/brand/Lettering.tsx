import { type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { BRAND } from '@/theme/palette';
import { useThemeOptional } from '@/theme/useTheme';
import { BRAND_ART } from './art/brandArt';
import { acrossWord, NAME_END, wordFrame } from './art/wordFrame';
import { PartyHat } from './PartyHat';
import type { SquiggleMood } from './tricks/squiggleMood';
import { WordSquiggle } from './WordSquiggle';

export type LetteringLook = {
  /** The colour of the letters; white or nearly black by default. */
  color?: string;
  /** The colour of the squiggle. */
  accent?: string;
  /** Like a font size: a capital letter is 0.71 of it high. */
  size?: number;
  hop?: boolean;
};

export type LetteringProps = LetteringLook & {
  word: string;
  letters: readonly string[];
  /** The position where the last letter ends. */
  width?: number;
  gold?: boolean;
  mood?: SquiggleMood | null;
  /** Wraps the squiggle, to animate it. */
  moving?: (squiggle: ReactNode, places: SquigglePlaces) => ReactNode;
};

/** The start and the middle of the squiggle, as parts of the word's width. */
export type SquigglePlaces = { readonly start: number; readonly middle: number };

/** A word in the letters of the application's name, with the squiggle after it. */
export function Lettering({
  word,
  letters,
  width = NAME_END,
  gold = false,
  mood = null,
  moving = (squiggle) => squiggle,
  ...look
}: LetteringProps) {
  const isDark = useThemeOptional()?.dark ?? false;
  const { color = isDark ? '#FFFFFF' : BRAND.charcoal, accent, size = 28, hop = false } = look;
  const unit = (size * 0.71) / BRAND_ART.wordmark.capHeight;
  const longer = width - NAME_END;
  const places = { start: acrossWord(573, longer), middle: acrossWord(610, longer) };
  return (
    <View
      accessible
      role="heading"
      aria-label={word}
      style={[styles.word, { height: size * 1.15 }]}
    >
      <View>
        <Svg {...wordFrame(unit, { wider: longer })}>
          {gold ? <GoldLetters letters={letters} /> : <Path d={letters.join('')} fill={color} />}
        </Svg>
        {mood?.decoration === 'partyHat' && <PartyHat unit={unit} />}
        {moving(
          <WordSquiggle unit={unit} longer={longer} accent={accent} hop={hop} mood={mood} />,
          places,
        )}
      </View>
    </View>
  );
}

/** Gives each letter a gradient of its own, as if it were gilded. */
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
});
