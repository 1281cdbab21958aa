/**
 * Styles that name no font of ours have this one among the system's. A computer without emoji has no such
 * font either, and is lent emoji under its name.
 */
export const EMOJI_FONT = 'Segoe UI';
