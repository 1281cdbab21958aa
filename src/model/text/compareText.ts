import { perLocale } from './phoneLocale';

// Asking text for a locale comparison builds a new collator each time, which Hermes does slowly.
const texts = perLocale((locale) => new Intl.Collator(locale));
const names = perLocale((locale) => new Intl.Collator(locale, { sensitivity: 'base' }));

/** The order of texts in the phone's language. */
export const compareTexts = (a: string, b: string) => texts().compare(a, b);

/** The order of names in the phone's language, without regard to case and accents. */
export const compareNames = (a: string, b: string) => names().compare(a, b);
