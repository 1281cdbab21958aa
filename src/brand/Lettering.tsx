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
  /** Of the letters, where it isn't their own white or near-black. */
  color?: string;
  /** Of the squiggle. */
  accent?: string;
  /** As of a font: a capital is 0.71 of it high. */
  size?: number;
  hop?: boolean;
};

export type LetteringProps = LetteringLook & {
  word: string;
  letters: readonly string[];
  /** Where the last letter ends. */
  width?: number;
  gold?: boolean;
  mood?: SquiggleMood | null;
  /** Goes around the squiggle and lets it move. */
  moving?: (squiggle: ReactNode, places: SquigglePlaces) => ReactNode;
};

/** Where the squiggle begins and where its middle is, as parts of the word's width. */
export type SquigglePlaces = { readonly start: number; readonly middle: number };

/** A word in the letters of the application's name, and the squiggle after it. */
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
        {moving(<WordSquiggle {...{ unit, longer, accent, hop, mood }} />, places)}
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
});
