import { EMOJI_FONT } from './emojiFont';

/** The browser's own fonts, with emoji where the computer has none. */
export const SYSTEM_SANS = `sans-serif, "${EMOJI_FONT}"`;
export const SYSTEM_SERIF = `Georgia, "Noto Serif", serif, "${EMOJI_FONT}"`;
