import Svg from 'react-native-svg';
import { own } from '@/model/own';
import { GEM_COLOURS } from '../catalogue/gemColours';
import { Glyph } from './Glyph';
import { glyphOf, isGlyph } from './glyphs';
import type { MarkStyle } from './ThemeMark';

type SmallGemProps = {
  gem: string;
  /** The `mark` of the gem's theme, such as "glyph:pear". */
  mark: MarkStyle;
  size: number;
};

/** A gem in its own colours, simplified for the size of a letter. */
export function SmallGem({ gem, mark, size }: SmallGemProps) {
  const colours = own(GEM_COLOURS, gem);
  if (!colours || !isGlyph(mark)) return null;
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
      <Glyph kind={glyphOf(mark)} ink={colours.stone} paper={colours.sparkle} width={1} />
    </Svg>
  );
}
