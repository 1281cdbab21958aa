import { StyleSheet } from 'react-native';
import { BRAND_FONT } from '@/theme/fonts';

/** The game's colours, dark wood and gold. They are the same in all themes. */
export const SKIN = {
  bg: '#4A3F33',
  border: '#1C1712',
  title: '#FFC23D',
  ink: '#F3E6C4',
  /** The colour of small texts. */
  dim: '#CDBD9A',
  /** The background of rows and chips. */
  soft: '#3A3128',
  /** The background of buttons, whose text is golden. */
  button: '#6D4F26',
  on: '#2A2219',
  blue: '#3B82F6',
  coin: '#FFD84D',
  lit: '#8C7A5C',
  shade: '#211B15',
} as const;

/** Borders that make a view look raised. */
export const BEVEL = {
  borderWidth: 2,
  borderTopColor: SKIN.lit,
  borderLeftColor: SKIN.lit,
  borderBottomColor: SKIN.shade,
  borderRightColor: SKIN.shade,
} as const;

/** Borders that make a view look pressed in. */
export const SUNK = {
  borderWidth: 2,
  borderTopColor: SKIN.shade,
  borderLeftColor: SKIN.shade,
  borderBottomColor: SKIN.lit,
  borderRightColor: SKIN.lit,
} as const;

/** The shadow of golden texts. */
const SHADOW = {
  textShadowColor: '#000000',
  textShadowOffset: { width: 1, height: 1 },
  textShadowRadius: 0.1,
} as const;

/** The height of the scene in which the hero works. Stations and events fill it. */
export const SCENE_H = 250;

const text = { fontFamily: BRAND_FONT.regular, fontSize: 11, lineHeight: 16, color: SKIN.ink };
const strong = { ...text, fontFamily: BRAND_FONT.semibold, color: SKIN.title, ...SHADOW };

export const ui = StyleSheet.create({
  text,
  dim: { ...text, color: SKIN.dim },
  strong,
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 8,
    borderRadius: 8,
    backgroundColor: SKIN.soft,
    ...BEVEL,
  },
  list: { gap: 6, paddingTop: 4 },
});
