import type { ReactNode } from 'react';
import { own } from '@/model/own';
import type { Size } from '../size';
import { Aurora } from './Aurora';
import { Shimmer } from './Shimmer';
import { Sunrays } from './Sunrays';
import { Veins } from './Veins';

const IN_GEMS: Readonly<Record<string, (size: Size) => ReactNode>> = {
  ruby: Shimmer,
  obsidian: Veins,
  opal: Aurora,
  royalhotdog: Sunrays,
};

/** What moves in the light of a gem, if anything does. */
export const inGem = (gem: string | null) => (gem === null ? undefined : own(IN_GEMS, gem));
