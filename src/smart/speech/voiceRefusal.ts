type Refusal = { readonly title: string; readonly message: string };

/** What to say where speech would have to be sent away to be understood. */
export function voiceRefusal(isUnderstoodHere: boolean, language: string): Refusal | null {
  if (isUnderstoodHere) return null;
  return {
    title: 'Voice notes need speech on this phone',
    message: `This phone can't turn ${nameOf(language)} into text on the phone itself, and Vellumary won't send your voice anywhere. The keyboard's microphone still works.`,
  };
}

/** Not every phone knows the names of languages. */
function nameOf(language: string): string {
  try {
    return new Intl.DisplayNames(['en'], { type: 'language' }).of(language) ?? language;
  } catch {
    return language;
  }
}
