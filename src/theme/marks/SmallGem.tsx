import Svg from 'react-native-svg';
import { own } from '@/model/own';
import { GEM_COLOURS } from '../catalogue/gemColours';
import { Glyph } from './Glyph';
import type { GlyphKind } from './glyphs';

type SmallGemProps = {
  gem: string;
  /** The `mark` of the gem's theme, such as "glyph:pear". */
  mark: string;
  size: number;
};

/** A gem in its own colours, simplified for the size of a letter. */
export function SmallGem({ gem, mark, size }: SmallGemProps) {
  const colours = own(GEM_COLOURS, gem);
  if (!colours) return null;
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
      <Glyph
        kind={mark.slice('glyph:'.length) as GlyphKind}
        ink={colours.stone}
        paper={colours.sparkle}
        width={1}
      />
    </Svg>
  );
}
