import { isPhotoName } from '@/model/exchange/checkRecords';
import type { ReadText } from '@/platform/files/types';

/** The characters that change what the others mean. */
const MARKS = /["\\{}[\]]/g;

const BETWEEN_PHOTOS = /^\s*,?\s*$/;
const BEFORE_CONTENT = /^\s*:\s*$/;

const unescaped = (text: string): string => {
  if (!text.includes('\\')) return text;
  try {
    return JSON.parse(`"${text}"`);
  } catch {
    return '\\';
  }
};

/**
 * Reads a backup without ever holding more than one of its photos: with all of them its text can be
 * larger than the memory a phone gives us. Each photo is handed on as Base64, and the rest is returned, as
 * the same document without photos. When one of them is damaged, a 0 stands in their place.
 */
export async function takeOutPhotos(
  read: ReadText,
  onPhoto: (file: string, content: string) => Promise<void> = async () => {},
): Promise<string> {
  const rest: string[] = [];
  let depth = 0;
  let isInText = false;
  /** The last character was a backslash: the next one stands for itself. */
  let isEscaped = false;
  /** The text that is read or was read last; only names of the document's members, and photos. */
  let text = '';
  let isInPhotos = false;
  let gap = '';
  let file: string | null = null;
  let isWhole = true;

  async function endText(): Promise<void> {
    if (!isInPhotos) return;
    isWhole &&= (file === null ? BETWEEN_PHOTOS : BEFORE_CONTENT).test(gap);
    gap = '';
    if (file === null) {
      file = unescaped(text);
      isWhole &&= isPhotoName(file);
    } else {
      if (isWhole) await onPhoto(file, unescaped(text));
      file = null;
    }
  }

  await read(async (piece) => {
    /** Up to where the piece is dealt with. */
    let done = 0;
    const takeUntil = (end: number) => {
      const part = piece.slice(done, end);
      done = end;
      if (!isInPhotos) rest.push(part);
      if (isInText && (isInPhotos || depth === 1)) text += part;
      else if (isInPhotos) gap += part;
    };

    const marks = new RegExp(MARKS);
    marks.lastIndex = isEscaped ? 1 : 0;
    if (piece) isEscaped = false;
    for (let found = marks.exec(piece); found; found = marks.exec(piece)) {
      const { 0: mark, index } = found;
      if (mark === '\\') {
        isEscaped = index + 1 === piece.length;
        marks.lastIndex = index + 2;
      } else if (mark === '"') {
        takeUntil(index);
        if (isInText) await endText();
        else text = '';
        isInText = !isInText;
        if (!isInPhotos) rest.push(mark);
        done += 1;
      } else if (!isInText) {
        takeUntil(index);
        const opens = mark === '{' || mark === '[';
        depth += opens ? 1 : -1;
        if (isInPhotos && depth === 1) {
          isWhole &&= file === null && gap.trim() === '';
          isInPhotos = false;
          rest.push(isWhole ? '{}' : '0');
          done += 1;
        } else if (isInPhotos) {
          isWhole = false;
        } else if (depth === 2 && mark === '{' && text === 'photos') {
          isInPhotos = true;
          done += 1;
        }
      }
    }
    takeUntil(piece.length);
  });
  return rest.join('');
}
