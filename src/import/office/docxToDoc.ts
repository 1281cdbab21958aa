import { OFFICE_LIMITS } from '@/import/archive/limits';
import { safeUnzipText } from '@/import/archive/safeUnzip';
import type { ImportDoc, ImportNode, ImportSource } from '@/import/importDoc';
import { own } from '@/model/own';
import { footnotes } from './footnotes';
import { orderedLists } from './orderedLists';
import { type Paragraph, readBody } from './readBody';
import { readXml } from './readXml';
import { relations } from './relations';
import { stylesIn } from './styles';

const BODY = 'word/document.xml';
const NUMBERING = 'word/numbering.xml';
const PROPERTIES = 'docProps/core.xml';
const FOOTNOTES = 'word/footnotes.xml';
const ENDNOTES = 'word/endnotes.xml';
const STYLES = 'word/styles.xml';
const LINKS = 'word/_rels/document.xml.rels';
const PARTS = [BODY, NUMBERING, PROPERTIES, FOOTNOTES, ENDNOTES, STYLES, LINKS];

/** The headers and footers of the pages. */
const MARGIN = /^word\/(?:header|footer)\d*\.xml$/;

const PICTURE = /<(?:pic:pic|v:imagedata)\b/;

const HEADING_STYLE = /^heading ?(\d)$/i;
const LIST_STYLE = /^list/i;
const NUMBERED_STYLE = /^list ?number/i;
const KNOWN_STYLE = /^(?:heading ?\d|title)$|^list/i;

/** Reads a Word document. */
export function docxToDoc(bytes: Uint8Array, source: ImportSource): ImportDoc {
  const parts = safeUnzipText(
    bytes,
    (name) => PARTS.includes(name) || MARGIN.test(name),
    OFFICE_LIMITS,
  );
  const body = parts.get(BODY);
  if (body === undefined) throw new Error('This Word file has no document in it.');

  const ordered = orderedLists(parts.get(NUMBERING) ?? '');
  const styles = stylesIn(parts.get(STYLES) ?? '');
  const links = relations(parts.get(LINKS) ?? '');
  const nodes: ImportNode[] = [];
  let title = '';
  const notes = {
    footnoteReference: footnotes(parts.get(FOOTNOTES) ?? ''),
    endnoteReference: footnotes(parts.get(ENDNOTES) ?? ''),
  };
  const noted: string[] = [];
  const markOf = (kind: string, id: string) => {
    const note = own(notes, kind)?.get(id);
    if (note === undefined) return '';
    const mark = `[${noted.length + 1}]`;
    noted.push(`${mark} ${note}`);
    return mark;
  };
  for (const part of readBody(body, { markOf, addressOf: (id) => links.get(id) ?? '' })) {
    if ('rows' in part) {
      const rows = part.rows.filter((cells) => cells.some((cell) => cell !== ''));
      if (rows.length > 0) nodes.push({ type: 'table', rows });
    } else if (part.text !== '') {
      const { name = '', numbering = '' } = styles.get(part.style) ?? {};
      const style = KNOWN_STYLE.test(name) ? name : part.style;
      if (title === '' && style.toLowerCase() === 'title') title = part.text;
      else addParagraph(nodes, { ...part, style, numbering: part.numbering || numbering }, ordered);
    }
  }
  for (const text of noted) nodes.push({ type: 'para', text });
  title ||= declaredTitle(parts.get(PROPERTIES) ?? '');
  const margins = [...parts].flatMap(([name, xml]) => (MARGIN.test(name) ? marginLines(xml) : []));
  return {
    source,
    ...(title && { title }),
    nodes,
    ...(PICTURE.test(body) && { hasPictures: true }),
    ...(margins.length > 0 && { margins: [...new Set(margins)] }),
  };
}

/** The lines of a header or footer, without bare page numbers. */
const marginLines = (xml: string): readonly string[] =>
  readBody(xml)
    .flatMap((part) =>
      'rows' in part ? part.rows.map((row) => row.join('  ')) : part.text.split('\n'),
    )
    .map((line) => line.trim())
    .filter((line) => /\p{L}/u.test(line));

function addParagraph(nodes: ImportNode[], paragraph: Paragraph, orderedIds: ReadonlySet<string>) {
  const { text, style, numbering } = paragraph;
  const level = Number(HEADING_STYLE.exec(style)?.[1] ?? 0);
  const isNumbered = numbering !== '' && numbering !== '0';
  if (level > 0) {
    nodes.push({ type: 'heading', level: Math.min(level, 3), text });
  } else if (isNumbered || LIST_STYLE.test(style)) {
    const ordered = orderedIds.has(numbering) || NUMBERED_STYLE.test(style);
    const goesOn = !isNumbered && !ordered;
    const last = nodes.at(-1);
    const joins = last?.type === 'list' && (goesOn || last.ordered === ordered);
    if (joins) (last.items as string[]).push(text);
    else nodes.push({ type: 'list', ordered, items: [text] });
  } else {
    nodes.push({ type: 'para', text });
  }
}

function declaredTitle(properties: string): string {
  let title = '';
  let isTitle = false;
  readXml(properties, {
    open: (name) => {
      isTitle = name === 'title';
    },
    close: () => {
      isTitle = false;
    },
    text: (text) => {
      if (isTitle) title += text;
    },
  });
  return title.trim();
}
