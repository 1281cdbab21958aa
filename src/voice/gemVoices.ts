import { defineVoices, UNWRITTEN } from './voiceRow';

/** The voices of the gems. */
export const GEM_VOICES = defineVoices<'gem'>({
  sapphire: {
    ...UNWRITTEN,
    endings: {
      busy: ['So many facets to one day 💎'],
      quiet: ['One note, deep and clear 💙'],
      allDone: ['All done. Flawless 💎'],
      morning: ['Clear blue start 💙'],
      evening: ['Deep blue hour, day well kept 💙'],
    },
  },
  emerald: {
    ...UNWRITTEN,
    endings: {
      busy: ['A rich day, by any measure 💚'],
      quiet: ['One note, and the rarer for it 💚'],
      allDone: ['All done. Cut, polished, perfect 💚'],
      morning: ['Green light, all the way 💚'],
      evening: ['A day for the treasure chest 💚'],
    },
  },
  ruby: {
    ...UNWRITTEN,
    endings: {
      busy: ['There was fire in this day ❤️‍🔥'],
      quiet: ['Just the one. Rare things are ❤️'],
      allDone: ['All done. Simply brilliant ❤️'],
      morning: ['A warm glow to begin with 🌅'],
      evening: ['Embers now. It burned bright ❤️‍🔥'],
    },
  },
  obsidian: {
    ...UNWRITTEN,
    endings: {
      busy: ['Made under pressure, and it shines 🌋'],
      quiet: ['One vein of gold in the black 🖤'],
      allDone: ['All done. Sharp work 🖤'],
      morning: ['Even black glass catches the sun 🖤'],
      evening: ['The dark suits you 🖤'],
    },
  },
  opal: {
    ...UNWRITTEN,
    endings: {
      busy: ['Every colour at once, and all in one day 🌈'],
      quiet: ['One flicker, and the whole page glows ✨'],
      allDone: ['All done. The sky is showing off for you 🌌'],
      morning: ['No two mornings shimmer alike ✨'],
      evening: ['Look north. You never know 🌌'],
    },
  },
  royalhotdog: {
    ...UNWRITTEN,
    endings: {
      busy: ['A royal day, with everything on it 👑'],
      quiet: ['One note. Plain, but of noble bun 🌭'],
      allDone: ['All done. The crown relishes it 👑'],
      morning: ['All rise! The bun is warm 🌭'],
      evening: ['Court is closed. Mustard to the vault 👑'],
    },
  },
  wiggleton: {
    ...UNWRITTEN,
    endings: {
      busy: ['A day of many deeds, Sir ⚔️'],
      quiet: ['One deed, nobly noted 🛡️'],
      allDone: ['The list is vanquished. Arise, Sir ⚔️'],
      morning: ['To horse! Right after breakfast 🐎'],
      evening: ['The sword rests. So may you, Sir 🏰'],
    },
  },
});
