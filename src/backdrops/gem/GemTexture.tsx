import { memo } from 'react';
import { Path } from 'react-native-svg';
import { parkMiller } from '@/model/draws';
import { own } from '@/model/own';
import { GEM_COLOURS } from '@/theme/catalogue/gemColours';
import { GOLD } from '@/theme/catalogue/gemTiers';
import { sparkle } from '@/theme/marks/markShapes';
import { Still } from '../Still';
import type { Size } from '../size';

/** Sparkles and small cut stones, so faint that they show only between the notes. */
export const GemTexture = memo(function GemTexture({ gem, w, h }: Size & { gem: string }) {
  const line = own(GEM_COLOURS, gem)?.facet;
  const { stars, goldStars, stones } = scattered(w, h);
  return (
    <Still w={w} h={h} opacity={0.1}>
      <Path d={goldStars} fill={GOLD} />
      <Path d={stars} fill={line} />
      <Path d={stones} fill="none" stroke={line} />
    </Still>
  );
});

function scattered(w: number, h: number) {
  const draw = parkMiller(11);
  const paths = { stars: '', goldStars: '', stones: '' };
  for (let at = 0; at < 34; at += 1) {
    const x = draw() * w;
    const y = draw() * h;
    const size = 4 + 7 * draw();
    if (at % 3 > 0) {
      const side = 0.7 * size;
      paths.stones += `M${x} ${y - size}l${side} ${size}l${-side} ${size}l${-side} ${-size}Z`;
    } else paths[at % 2 === 1 ? 'goldStars' : 'stars'] += sparkle([x, y], size);
  }
  return paths;
}
