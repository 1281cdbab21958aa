/**
 * The default font stack of react-native-web includes this font. Computers without emoji don't have it, so
 * `lendEmoji` registers an emoji font under its name.
 */
export const EMOJI_FONT = 'Segoe UI';
