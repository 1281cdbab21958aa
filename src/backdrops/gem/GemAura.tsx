import type { ReactNode } from 'react';
import { own } from '@/model/own';
import { Light } from '../Gradients';
import { Still } from '../Still';
import type { Size } from '../size';
import { Aurora } from './Aurora';
import { GemTexture } from './GemTexture';
import { Shimmer } from './Shimmer';
import { Sunrays } from './Sunrays';
import { Veins } from './Veins';

type Aura = { readonly glow: string; readonly Layer?: (size: Size) => ReactNode };

const AURAS: Readonly<Record<string, Aura>> = {
  sapphire: { glow: '#1E3F99' },
  emerald: { glow: '#0B5A42' },
  ruby: { glow: '#6B1229', Layer: Shimmer },
  obsidian: { glow: '#241E16', Layer: Veins },
  opal: { glow: '#33256A', Layer: Aurora },
  royalhotdog: { glow: '#7A1818', Layer: Sunrays },
  wiggleton: { glow: '#1E3A5F' },
};

/** The light of a gem behind Today, and what moves in it. A gem is always worn dark. */
export function GemAura({ gem, w, h }: Size & { gem: string }) {
  const { glow, Layer } = own(AURAS, gem) ?? {};
  return (
    <>
      {glow && (
        <Still w={w} h={h}>
          <Light color={glow} opacity={1} x={0.5 * w} y={0.18 * h} r={0.85 * h} />
        </Still>
      )}
      <GemTexture gem={gem} w={w} h={h} />
      {Layer && <Layer w={w} h={h} />}
    </>
  );
}
