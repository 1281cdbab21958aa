import type { ViewStyle } from 'react-native';

/** The width that the marks and the title leave free for a sticker. */
export const STICKER_ROOM = 84;

/** Keeps the end of the marks and the title free for a sticker. Pass it to `mirrored`. */
export const BESIDE_STICKER: ViewStyle = { paddingRight: STICKER_ROOM };
