import type { WritePiece } from '../files/types';

/** The numbers of the joined file's own two objects: its catalog and the list of all pages. */
const CATALOG = 1;
const ALL_SHEETS = 2;

/** The start of an object's binary content, which is copied unchanged. */
const CONTENT_RE = />>\s*stream\r?\n/;
/**
 * Reads this many bytes of an object first. Its header mostly ends there, and a photo after it needn't be
 * read.
 */
const CHUNK_BYTES = 4096;
/** A text in parentheses, or a reference to another object. */
const REFERENCE_RE = /\((?:\\.|[^\\()])*\)|\b(\d+) 0 R\b/gs;

/**
 * Joins PDFs into one, with only one of them in memory at a time. It only reads PDFs as the phone's browser
 * writes them, with a plain list of objects at the end.
 *
 *     const book = joinPdfs(write);
 *     for (const month of months) await book.add(month);
 *     await book.end();
 */
export function joinPdfs(write: WritePiece) {
  const places: number[] = [];
  const parts: string[] = [];
  let last = ALL_SHEETS;
  let length = 0;
  let sheets = 0;
  let about = '';

  async function put(pieces: readonly Uint8Array[]): Promise<void> {
    const all = new Uint8Array(pieces.reduce((sum, piece) => sum + piece.length, 0));
    let at = 0;
    for (const piece of pieces) {
      all.set(piece, at);
      at += piece.length;
    }
    length += all.length;
    await write(all);
  }

  return {
    /** Resolves to the number of its pages. */
    async add(pdf: Uint8Array): Promise<number> {
      const { objects, root, info } = readObjects(pdf);
      const before = last;
      const moved = (text: string) =>
        text.replace(REFERENCE_RE, (found, id) => (id ? `${Number(id) + before} 0 R` : found));
      const tree = /\/Pages (\d+) 0 R/.exec(readObject(pdf, objects, root).text)?.[1];
      const treeId = Number(tree);
      const count = Number(/\/Count (\d+)/.exec(readObject(pdf, objects, treeId).text)?.[1]);
      if (!count) throw new Error('This PDF has no sheets.');

      const pieces: Uint8Array[] = length === 0 ? [toBytes('%PDF-1.4\n')] : [];
      let at = length + (pieces[0]?.length ?? 0);
      for (const id of objects.keys()) {
        const { text, content } = readObject(pdf, objects, id);
        const body = moved(text.replace(/^\s*\d+ 0 obj/, ''));
        const placed = id === treeId ? body.replace('<<', `<</Parent ${ALL_SHEETS} 0 R\n`) : body;
        const words = toBytes(`${id + before} 0 obj${placed}`);
        places[id + before] = at;
        at += words.length + content.length;
        last = Math.max(last, id + before);
        pieces.push(words, content);
      }
      await put(pieces);
      parts.push(`${treeId + before} 0 R`);
      about ||= info ? `\n/Info ${info + before} 0 R` : '';
      sheets += count;
      return count;
    },

    async end(): Promise<void> {
      const catalog = `${CATALOG} 0 obj\n<</Type /Catalog /Pages ${ALL_SHEETS} 0 R>>\nendobj\n`;
      const all = `${ALL_SHEETS} 0 obj\n<</Type /Pages /Count ${sheets} /Kids [${parts.join(' ')}]>>\nendobj\n`;
      places[CATALOG] = length;
      places[ALL_SHEETS] = length + catalog.length;
      const list = Array.from({ length: last + 1 }, (_, id) =>
        places[id] === undefined
          ? '0000000000 65535 f \n'
          : `${String(places[id]).padStart(10, '0')} 00000 n \n`,
      );
      const start = length + catalog.length + all.length;
      const trailer = `trailer\n<</Size ${last + 1}\n/Root ${CATALOG} 0 R${about}>>\nstartxref\n${start}\n%%EOF\n`;
      await put([toBytes(`${catalog}${all}xref\n0 ${last + 1}\n${list.join('')}${trailer}`)]);
    },
  };
}

type Range = { readonly start: number; readonly end: number };
type Objects = ReadonlyMap<number, Range>;

/** Finds the byte range of each object in a PDF. */
function readObjects(pdf: Uint8Array) {
  const listed = /startxref\s+(\d+)\s+%%EOF\s*$/.exec(toText(pdf.subarray(-100)))?.[1];
  const start = Number(listed);
  const end = toText(pdf.subarray(start));
  const [, first, lines = ''] = /^xref\s+(\d+) \d+\s+([\dnf\s]+)trailer/.exec(end) ?? [];
  const root = /\/Root (\d+) 0 R/.exec(end)?.[1];
  if (!listed || !root) throw new Error('This PDF doesn’t list its objects.');

  const found = lines
    .trim()
    .split(/\s*\n\s*/)
    .map((line, index) => ({ id: Number(first) + index, at: Number(line.slice(0, 10)), line }))
    .filter(({ line }) => line.endsWith('n'))
    .sort((a, b) => a.at - b.at);
  const objects = found.map(
    ({ id, at }, index) => [id, { start: at, end: found[index + 1]?.at ?? start }] as const,
  );
  const info = /\/Info (\d+) 0 R/.exec(end)?.[1];
  return { objects: new Map(objects), root: Number(root), info: Number(info) || null };
}

/** Splits an object into its header, as text, and its binary content. */
function readObject(pdf: Uint8Array, objects: Objects, id: number) {
  const { start, end } = objects.get(id) ?? { start: 0, end: 0 };
  const bytes = pdf.subarray(start, end);
  for (const many of [CHUNK_BYTES, bytes.length]) {
    const text = toText(bytes.subarray(0, many));
    const found = CONTENT_RE.exec(text);
    const length = found ? found.index + found[0].length : text.length;
    if (found || length === bytes.length) {
      return { text: text.slice(0, length), content: bytes.subarray(length) };
    }
  }
  return { text: toText(bytes), content: bytes.subarray(bytes.length) };
}

/** Makes each byte one character, so that `toBytes` restores them exactly. */
function toText(bytes: Uint8Array): string {
  let text = '';
  for (let at = 0; at < bytes.length; at += CHUNK_BYTES) {
    text += String.fromCharCode(...bytes.subarray(at, at + CHUNK_BYTES));
  }
  return text;
}

const toBytes = (text: string) => Uint8Array.from(text, (character) => character.charCodeAt(0));
