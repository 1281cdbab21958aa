/** What the marks and the title leave free on the right for a sticker. */
export const STICKER_ROOM = 84;
