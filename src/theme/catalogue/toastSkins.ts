import type { Colour } from '../colour';
import { GOLD } from './gemTiers';
import type { DecoratedTheme } from './themeKinds';

/** The look of toasts in a decorated theme. */
export type ToastSkin = {
  readonly bg: Colour;
  readonly fg: Colour;
  /** One short line above the message: beside an "Undo" there is room for some 20 letters. */
  readonly caption: string;
  readonly captionColor: Colour;
  readonly border?: Colour;
  readonly radius: number;
  /** An emoji, a short text, or "logo" for the brand mark. */
  readonly badge: string;
  readonly badgeBg: Colour;
  /** Uses a monospaced font. */
  readonly mono?: true;
  /** The label of the button. */
  readonly action: Colour;
};

const WHITE = '#FFFFFF';

type Festive = Pick<ToastSkin, 'bg' | 'caption' | 'badge'> & { readonly soft: Colour };

/** Seasons and holidays differ only in their colours. */
function festive({ soft, ...own }: Festive): ToastSkin {
  return { ...own, fg: WHITE, captionColor: soft, radius: 18, badgeBg: WHITE, action: soft };
}

type Gem = Festive & Pick<ToastSkin, 'badgeBg'>;

function gem({ soft, ...own }: Gem): ToastSkin {
  return { ...own, fg: WHITE, captionColor: soft, border: GOLD, radius: 18, action: soft };
}

export const TOAST_SKINS: Readonly<Record<DecoratedTheme, ToastSkin>> = {
  gamer: {
    bg: '#1B1B1F',
    fg: WHITE,
    caption: 'ACHIEVEMENT UNLOCKED',
    captionColor: '#9BE564',
    radius: 32,
    badge: 'logo',
    badgeBg: '#39FF14',
    action: '#9BE564',
  },
  terminal: {
    bg: '#050505',
    fg: '#4ADE80',
    caption: '$ vellumary --notify',
    captionColor: '#22C55E',
    border: '#14532D',
    radius: 6,
    badge: '>_',
    badgeBg: '#052E16',
    mono: true,
    action: '#86EFAC',
  },
  fyp: {
    bg: '#26272E',
    fg: WHITE,
    caption: 'SMASH THAT BELL',
    captionColor: '#45E3E0',
    radius: 24,
    badge: '🔔',
    badgeBg: '#FF547F',
    action: '#45E3E0',
  },
  rose: {
    bg: '#FFE4F0',
    fg: '#8A1F4F',
    caption: 'bestie update ♡',
    captionColor: '#D6336C',
    border: '#FFB3D1',
    radius: 28,
    badge: '💖',
    badgeBg: WHITE,
    action: '#D6336C',
  },
  bigdog: {
    bg: '#1A1814',
    fg: '#FFF7E2',
    caption: 'WORD ON THE STREET',
    captionColor: '#F0C040',
    border: '#F0C040',
    radius: 12,
    badge: '🐶',
    badgeBg: '#F0C040',
    action: '#F0C040',
  },
  bananas: {
    bg: '#FFE45C',
    fg: '#3D2B00',
    caption: 'Hallopa!',
    captionColor: '#8A6A00',
    radius: 30,
    badge: '🍌',
    badgeBg: '#FFF6C2',
    action: '#6B4E00',
  },
  aussie: {
    bg: '#00563A',
    fg: '#FFF2DC',
    caption: 'Oi, quick yarn',
    captionColor: '#FFD77A',
    border: '#FFD77A',
    radius: 20,
    badge: '🦘',
    badgeBg: '#FBDDB4',
    action: '#FFD77A',
  },
  cat: {
    bg: '#2A2426',
    fg: '#F5F1EF',
    caption: 'Meow. In other words:',
    captionColor: '#F5A9B4',
    border: '#F5A9B4',
    radius: 26,
    badge: '🐾',
    badgeBg: '#F7DCDE',
    action: '#F5A9B4',
  },
  butler: {
    bg: '#FBF8F0',
    fg: '#211A1C',
    caption: 'If I may, sir',
    captionColor: '#6E1730',
    border: '#C9A24E',
    radius: 8,
    badge: '🎩',
    badgeBg: '#F3E2C8',
    action: '#6E1730',
  },
  goal: {
    bg: '#0A6A2C',
    fg: WHITE,
    caption: '90+3’ BREAKING NEWS',
    captionColor: '#FFE96B',
    border: WHITE,
    radius: 14,
    badge: '⚽',
    badgeBg: '#C6E8BC',
    action: '#FFE96B',
  },
  brb: {
    bg: '#E9D5FF',
    fg: '#4C1D95',
    caption: '~*new message*~',
    captionColor: '#9333EA',
    border: '#C084FC',
    radius: 4,
    badge: '✨',
    badgeBg: '#FAF5FF',
    action: '#7E22CE',
  },
  surfer: {
    bg: '#005F6E',
    fg: '#FFF7E3',
    caption: 'Duuude, check it',
    captionColor: '#FFC9B0',
    radius: 30,
    badge: '🏄',
    badgeBg: '#D3EEEA',
    action: '#FFC9B0',
  },
  spooky: {
    bg: '#2B1040',
    fg: '#F3EBFC',
    caption: 'Psst… behind you',
    captionColor: '#A8F23C',
    border: '#A8F23C',
    radius: 16,
    badge: '👻',
    badgeBg: '#6A1FB0',
    action: '#A8F23C',
  },
  agent: {
    bg: '#0D0E10',
    fg: '#F2F2F2',
    caption: 'FOR YOUR EYES ONLY',
    captionColor: '#F87171',
    border: '#6B7078',
    radius: 4,
    badge: '🕶️',
    badgeBg: '#D4D8DE',
    action: '#E5E8EC',
  },
  sweetie: {
    bg: '#FFF5E4',
    fg: '#45231F',
    caption: 'Fresh from the oven',
    captionColor: '#B53076',
    border: '#FF9FD0',
    radius: 28,
    badge: '🍩',
    badgeBg: '#FFDCEC',
    action: '#A82A6C',
  },
  space: {
    bg: '#0B0F24',
    fg: '#EDEFFB',
    caption: 'MISSION CONTROL',
    captionColor: '#FFA37F',
    border: '#7C8AFF',
    radius: 22,
    badge: '🚀',
    badgeBg: '#2A3160',
    action: '#FFA37F',
  },
  xmas: {
    bg: '#B3141C',
    fg: WHITE,
    caption: 'News from the elves',
    captionColor: '#DBF0DE',
    border: '#DBF0DE',
    radius: 20,
    badge: '🎁',
    badgeBg: '#DBF0DE',
    action: WHITE,
  },

  summer: festive({ bg: '#075F83', soft: '#FFE27A', caption: 'SUNNY NEWS', badge: '☀️' }),
  autumn: festive({ bg: '#97301D', soft: '#FBDDA0', caption: 'CRISP NEWS', badge: '🍂' }),
  winter: festive({ bg: '#255B82', soft: '#CDE9FA', caption: 'COOL NEWS', badge: '❄️' }),
  spring: festive({ bg: '#30631C', soft: '#FBD3E4', caption: 'FRESH NEWS', badge: '🌸' }),

  halloween: festive({ bg: '#9A3B08', soft: '#FFE3BF', caption: 'TRICK OR TREAT', badge: '🎃' }),
  christmas: festive({ bg: '#1F7A45', soft: '#FECACA', caption: 'FESTIVE NEWS', badge: '🎄' }),
  boxingday: festive({ bg: '#17606B', soft: '#F3DFC0', caption: 'LEFTOVER NEWS', badge: '📦' }),
  thanksgiving: festive({ bg: '#7A2A1C', soft: '#F6CE8E', caption: 'THANKFUL NEWS', badge: '🦃' }),
  newyear: festive({ bg: '#4A1466', soft: '#F8E3A8', caption: 'THREE, TWO, ONE…', badge: '🥂' }),
  july4: festive({ bg: '#1E3F91', soft: '#FFD4D6', caption: 'STARRY NEWS', badge: '🗽' }),
  lunarnewyear: festive({ bg: '#A80F1A', soft: '#FFD768', caption: 'LUCKY NEWS', badge: '🏮' }),
  ramadan: festive({ bg: '#0D5A52', soft: '#F4E2A6', caption: 'RAMADAN KAREEM', badge: '🌙' }),
  diwali: festive({ bg: '#8A0F58', soft: '#FFCB66', caption: 'BRIGHT NEWS', badge: '🪔' }),
  muertos: festive({ bg: '#5E1F6E', soft: '#FFCE85', caption: 'REMEMBER THIS', badge: '🏵️' }),
  holi: festive({ bg: '#6227C6', soft: '#FFE14D', caption: 'COLOURFUL NEWS', badge: '🎨' }),
  hanukkah: festive({
    bg: '#173F9B',
    soft: '#FFE3A3',
    caption: 'NEWS BY CANDLELIGHT',
    badge: '🕎',
  }),
  // Both of these ask "What’s the news?" in the words of their day.
  kwanzaa: festive({ bg: '#145A2E', soft: '#FBD98A', caption: 'HABARI GANI?', badge: '🕯️' }),
  stpatricks: festive({ bg: '#086B31', soft: '#FFD9A0', caption: 'WHAT’S THE CRAIC?', badge: '☘️' }),

  sapphire: gem({
    bg: '#1E3A8A',
    soft: '#FDE68A',
    caption: 'ROYAL NEWS',
    badge: '💎',
    badgeBg: '#DBE4FF',
  }),
  emerald: gem({
    bg: '#065040',
    soft: '#A7F3D0',
    caption: 'PRECIOUS NEWS',
    badge: '🦚',
    badgeBg: '#D1FAE5',
  }),
  ruby: gem({
    bg: '#8A0F35',
    soft: '#FFD7E1',
    caption: 'RARE NEWS',
    badge: '🌹',
    badgeBg: '#FFE4EA',
  }),
  obsidian: gem({
    bg: '#141210',
    soft: '#F0D38A',
    caption: 'NEWS FROM THE DEEP',
    badge: '🌋',
    badgeBg: '#3A342C',
  }),
  opal: gem({
    bg: '#3B1F7A',
    soft: '#99F6E4',
    caption: 'LEGENDARY NEWS',
    badge: '🌈',
    badgeBg: '#EDE9FE',
  }),
  royalhotdog: gem({
    bg: '#4A1A73',
    soft: '#FFE047',
    caption: 'HOT OFF THE ROYAL BUN',
    badge: '🌭',
    badgeBg: '#FFE6A3',
  }),
  wiggleton: {
    ...gem({
      bg: '#15281B',
      soft: '#F2D16B',
      caption: 'BY ORDER OF SIR VUVAZERUVUD',
      badge: '⚔️',
      badgeBg: '#1E3A8A',
    }),
    fg: '#F4EFD8',
    border: '#F2D16B',
  },
};
