let held: string | undefined;

/** The phone's language and region, such as "en-GB". People change them while the application is open. */
export function setPhoneLocale(tag: string): void {
  held = tag;
}

export const phoneLocale = (): string | undefined => held;

/** phoneSpeaks('en') // true for "en-GB", and without a locale */
export const phoneSpeaks = (language: string): boolean => (held ?? 'en').startsWith(language);

/**
 * Caches what `make` returns for each locale, because making a formatter costs far more than using it. Without
 * a locale it is the phone's own.
 *
 *     const names = perLocale((locale) => new Intl.Collator(locale));
 *     names().compare(a, b);
 */
export function perLocale<T>(make: (locale?: string) => T): (locale?: string) => T {
  const made = new Map<string | undefined, T>();
  return (locale = held) => {
    const kept = made.get(locale);
    if (kept !== undefined) return kept;
    const fresh = make(locale);
    made.set(locale, fresh);
    return fresh;
  };
}

/** The languages of countries where many people prefer English menus. */
const LANGUAGES = new Map(
  `AT de, BE nl, BG bg, CH de, CZ cs, DE de, DK da, EE et, ES es, FI fi, FR fr, GR el, HR hr, HU hu, IT it, LT lt,
  LU fr, LV lv, NL nl, NO nb, PL pl, PT pt, RO ro, SE sv, SI sl, SK sk`
    .split(/,\s+/)
    .map((entry) => [entry.slice(0, 2), entry.slice(3)] as const),
);

/**
 * The locale in which the user probably writes days and times. For "en-DE" it is "de": many Germans have English menus.
 *
 *     nativeLocale() // 'en' on an American phone, 'fr-CA' on a Canadian one in French
 */
export const nativeLocale = perLocale((locale = 'en'): string => {
  if (!locale.startsWith('en')) return locale;
  const [, region = ''] = /-([A-Z]{2})\b/.exec(locale) ?? [];
  return LANGUAGES.get(region) ?? 'en';
});
