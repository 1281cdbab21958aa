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
