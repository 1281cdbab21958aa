import type { Colour } from '../colour';
import type { ThemeOf } from './themeKinds';

type GemColours = {
  /** The gem's body. */
  readonly stone: Colour;
  /** The faces that reflect light. */
  readonly facet: Colour;
  /** The brightest reflections. */
  readonly sparkle: Colour;
};

export const GEM_COLOURS: Readonly<Record<ThemeOf<'gem'>, GemColours>> = {
  sapphire: { stone: '#1E40AF', facet: '#93C5FD', sparkle: '#DBEAFE' },
  emerald: { stone: '#047857', facet: '#6EE7B7', sparkle: '#D1FAE5' },
  ruby: { stone: '#BE123C', facet: '#FDA4AF', sparkle: '#FFE4E6' },
  obsidian: { stone: '#0C0A09', facet: '#D4AF37', sparkle: '#FFF3B0' },
  opal: { stone: '#7C3AED', facet: '#5EEAD4', sparkle: '#FBCFE8' },
  royalhotdog: { stone: '#B91C1C', facet: '#F5C542', sparkle: '#FDE047' },
  wiggleton: { stone: '#3B82F6', facet: '#F2D16B', sparkle: '#FFF7D1' },
};
