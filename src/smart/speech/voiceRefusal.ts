type Refusal = { readonly title: string; readonly message: string };

/** The message if speech recognition doesn't work on the device itself. Speech is never sent to a server. */
export function voiceRefusal(
  isUnderstoodHere: boolean,
  language: string,
  place: 'on this phone' | 'in this browser' = 'on this phone',
): Refusal | null {
  if (isUnderstoodHere) return null;
  const privacy = "and Vellumary won't send your voice anywhere.";
  return {
    title: `Voice notes need speech ${place}`,
    message:
      place === 'on this phone'
        ? `This phone can't turn ${languageName(language)} into text on the phone itself, ${privacy} The keyboard's microphone still works.`
        : `This browser can't turn ${languageName(language)} into text by itself, ${privacy}`,
  };
}

/** Not every phone knows the names of languages. */
function languageName(language: string): string {
  try {
    return new Intl.DisplayNames(['en'], { type: 'language' }).of(language) ?? language;
  } catch {
    return language;
  }
}
