import type { ReadText } from '@/platform/files/types';

export type TakePhoto = (file: string, content: string) => Promise<void>;

/**
 * Resolves to the text of a backup without its photos, and passes their contents to `takePhoto` one at a
 * time: with hundreds of photos the whole text is larger than the memory. This scans only for quotes and
 * brackets. Whether the rest is a valid backup is for `parseBackup` to check.
 */
export async function takeOutPhotos(read: ReadText, takePhoto?: TakePhoto): Promise<string> {
  const kept: string[] = [];
  let held = '';
  let depth = 0;
  /** The path of property names to the current position, by depth. */
  const names: string[] = [];
  /** Whether the next string is a value, not a property name. */
  let isValue = false;
  /** The parts read so far of the current string, or null outside of strings. */
  let inside: string[] | null = null;

  const isPhoto = () => isValue && depth === 2 && names[1] === 'photos';

  await read(async (next) => {
    const piece = held + next;
    // A backslash at the end belongs to the first character of the next piece.
    const end = startOfBackslashes(piece, 0, piece.length);
    held = piece.slice(end);
    let keptTo = 0;
    let at = 0;
    while (at < end) {
      if (!inside) {
        const letter = piece[at];
        at += 1;
        if (letter === '"') inside = [];
        else if (letter === '{' || letter === '[') depth += 1;
        else if (letter === '}' || letter === ']') depth -= 1;
        if (letter === ':') isValue = true;
        else if (letter === ',' || letter === '{' || letter === '[') isValue = false;
        if (inside && isPhoto()) {
          kept.push(piece.slice(keptTo, at));
          keptTo = at;
        }
        continue;
      }
      const closing = closingQuote(piece, at, end);
      if (depth <= 2 && (takePhoto || !isPhoto())) inside.push(piece.slice(at, closing));
      at = closing;
      if (isPhoto()) keptTo = at;
      if (closing === end) continue;
      at += 1;
      const text = inside;
      inside = null;
      if (depth > 2) continue;
      if (!isValue) names[depth] = unescaped(text);
      else if (isPhoto()) await takePhoto?.(names[2] ?? '', unescaped(text));
    }
    kept.push(piece.slice(keptTo, end));
  });
  return kept.join('') + held;
}

/** The position of the quote that ends the current string, or the end of the piece. */
function closingQuote(piece: string, from: number, end: number): number {
  for (let at = piece.indexOf('"', from); at >= 0; at = piece.indexOf('"', at + 1)) {
    if ((at - startOfBackslashes(piece, from, at)) % 2 === 0) return at;
  }
  return end;
}

function startOfBackslashes(piece: string, from: number, to: number): number {
  let start = to;
  while (start > from && piece[start - 1] === '\\') start -= 1;
  return start;
}

/** Other programs may have escaped a slash, which `writeBackup` never does. */
function unescaped(parts: readonly string[]): string {
  const text = parts.join('');
  if (!text.includes('\\')) return text;
  try {
    return JSON.parse(`"${text}"`);
  } catch {
    return text;
  }
}
