import { readBody } from './readBody';
import { attribute } from './readXml';

const idOf = attribute('id');
const NOTE_START = /<(?=(?:\w+:)?(?:foot|end)note\s)/;

/** The notes under the pages of a Word document, or at its end, by their ids. */
export function footnotes(xml: string): ReadonlyMap<string, string> {
  const notes = new Map<string, string>();
  for (const note of xml.split(NOTE_START).slice(1)) {
    const texts = readBody(`<${note}`).map((part) => ('text' in part ? part.text : ''));
    const text = texts.filter((each) => each !== '').join('\n');
    if (text !== '') notes.set(idOf(note.slice(0, note.indexOf('>'))) ?? '', text);
  }
  return notes;
}
