import type { LocationSegment } from '@/model/records';
import { visibleText } from './inlineMarks';
import { cutText } from './wholeCharacters';

const QUERY_MAX = 60;
/** A shorter name would be found in too many texts. */
const NAME_MIN = 3;

type Named = { readonly name: string };
type PlaceFields = Pick<LocationSegment, 'name' | 'address'>;

/** The place that the row's text names, by its full name or by the part before a comma. */
export function findNamedPlace<P extends Named>(rowText: string, places: readonly P[]): P | null {
  const text = visibleText(rowText).toLowerCase();
  let best: P | null = null;
  let longest = 0;
  for (const place of places) {
    for (const name of [place.name, place.name.split(',', 1)[0] ?? '']) {
      const wanted = name.trim().toLowerCase();
      if (wanted.length >= NAME_MIN && wanted.length > longest && holdsName(text, wanted)) {
        best = place;
        longest = wanted.length;
      }
    }
  }
  return best;
}

const LETTER_BEFORE_RE = /\p{L}$/u;
const LETTER_AFTER_RE = /^\p{L}/u;

/** Whether the text holds the name by itself: "Bar" is not in "Barcelona". */
function holdsName(text: string, name: string): boolean {
  for (let at = text.indexOf(name); at >= 0; at = text.indexOf(name, at + 1)) {
    const end = at + name.length;
    const touchesLetter =
      LETTER_BEFORE_RE.test(text.slice(Math.max(0, at - 2), at)) ||
      LETTER_AFTER_RE.test(text.slice(end, end + 2));
    if (!touchesLetter) return true;
  }
  return false;
}

/**
 * The words of a row to search a place by.
 *
 *     rowPlaceQuery('Lunch with friends at Corner Bistro!') // 'Corner Bistro'
 */
export function rowPlaceQuery(rowText: string): string {
  const text = visibleText(rowText).trim();
  const pieces = text
    .split(/\sat\s|[@,]/i)
    .map((piece) => piece.trim())
    .filter((piece) => piece !== '');
  const words = pieces.length > 1 ? (pieces.at(-1) ?? '') : text;
  return cutText(words.replace(/[.!?]+$/, ''), QUERY_MAX);
}

/** The name and address under which a place picked for a row is found in the row's text again. */
export function placeForRow(rowText: string, place: PlaceFields): PlaceFields {
  const { name, address } = place;
  const words = rowPlaceQuery(rowText);
  if (words === '' || findNamedPlace(rowText, [place])) return place;
  return { name: name === '' || name === words ? words : `${words}, ${name}`, address };
}
