import type { ReactNode } from 'react';
import Svg from 'react-native-svg';
import type { GemId } from '@/model/play/gems';
import { Emerald, Obsidian, Ruby, Sapphire } from './cutStones';
import { HotDog } from './HotDog';
import { Opal } from './Opal';
import { Shield } from './Shield';

type CutGemProps = { gem: GemId; size: number };

/** The drawing of a gem, `size` wide. */
export function CutGem({ gem, size }: CutGemProps) {
  const { height = 100, Drawing } = DRAWINGS[gem];
  return (
    <Svg width={size} height={(size * height) / 100} viewBox={`0 0 100 ${height}`} aria-hidden>
      <Drawing />
    </Svg>
  );
}

type GemDrawing = { readonly height?: number; readonly Drawing: () => ReactNode };

const DRAWINGS: Readonly<Record<GemId, GemDrawing>> = {
  sapphire: { height: 90, Drawing: Sapphire },
  emerald: { Drawing: Emerald },
  ruby: { Drawing: Ruby },
  obsidian: { Drawing: Obsidian },
  opal: { Drawing: Opal },
  royalhotdog: { Drawing: HotDog },
  wiggleton: { Drawing: Shield },
};
