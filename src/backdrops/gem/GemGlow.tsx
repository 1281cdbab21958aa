import { own } from '@/model/own';
import type { ThemeOf } from '@/theme/catalogue/themeKinds';
import { Light } from '../Gradients';
import { Still } from '../Still';
import type { Size } from '../size';
import { GemTexture } from './GemTexture';

const GLOWS: Readonly<Record<ThemeOf<'gem'>, string>> = {
  sapphire: '#1E3F99',
  emerald: '#0B5A42',
  ruby: '#6B1229',
  obsidian: '#241E16',
  opal: '#33256A',
  royalhotdog: '#7A1818',
  wiggleton: '#1E3A5F',
};

/** The still light of a gem behind Today, with its texture. Gem themes are always dark. */
export const GemGlow = ({ gem, w, h }: Size & { gem: string }) => (
  <>
    <Still w={w} h={h}>
      <Light
        color={own(GLOWS, gem) ?? 'transparent'}
        opacity={1}
        x={0.5 * w}
        y={0.18 * h}
        r={0.85 * h}
      />
    </Still>
    <GemTexture gem={gem} w={w} h={h} />
  </>
);
