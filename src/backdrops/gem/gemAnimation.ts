import type { ReactNode } from 'react';
import { own } from '@/model/own';
import type { ThemeOf } from '@/theme/catalogue/themeKinds';
import type { Size } from '../size';
import { Aurora } from './Aurora';
import { Shimmer } from './Shimmer';
import { Sunrays } from './Sunrays';
import { Veins } from './Veins';

const GEM_ANIMATIONS: Readonly<Partial<Record<ThemeOf<'gem'>, (size: Size) => ReactNode>>> = {
  ruby: Shimmer,
  obsidian: Veins,
  opal: Aurora,
  royalhotdog: Sunrays,
};

/** The animation behind Today for themes of some gems. */
export const gemAnimation = (gem: string | null) =>
  gem === null ? undefined : own(GEM_ANIMATIONS, gem);
