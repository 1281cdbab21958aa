import { makeStyles } from '@/theme/makeStyles';

/** The text styles of the small notes in the pictures. */
export const artStyles = makeStyles(({ brand, colors }) => ({
  head: { ...brand.searchTitle, color: colors.text },
  small: { ...brand.metadata, fontSize: 11, lineHeight: 15, color: colors.secondary },
  title: {
    ...brand.secondaryStrong,
    fontSize: 13,
    lineHeight: 18,
    marginTop: 14,
    marginBottom: 2,
    color: colors.accentText,
  },
  kicker: {
    ...brand.secondaryStrong,
    fontSize: 10,
    lineHeight: 14,
    letterSpacing: 1,
    color: colors.secondary,
  },
  text: { ...brand.secondary, fontSize: 14, lineHeight: 19, color: colors.text },
  done: { color: colors.doneText },
  secondary: { color: colors.secondary },
}));
