import { docLines, type ImportDoc } from '@/import/importDoc';
import type { Millis } from '@/model/records';
import { takeFrontMatter } from '../text/frontMatter';
import { unescapeMarkdown } from '../text/unescapeMarkdown';
import { type ImportItem, type ImportNote, type NoteSource, unixLines } from './importNote';

const TASK = /^\s*[-*]\s+\[([ xX])\]\s+(\S.*)$/;
const MARKDOWN_FILE = /\.(?:md|markdown)$/i;
const LONGEST_TITLE = 60;

/** A note of a text or Markdown file; none when it is empty. */
export function noteFromText(
  name: string,
  text: string,
  createdAt: Millis,
  source: NoteSource,
): ImportNote | null {
  const key = `${source}:${name}:${createdAt}`;
  const written = unixLines(text).replace(/^\uFEFF/, '');
  const isMarkdown = MARKDOWN_FILE.test(name);
  const note = isMarkdown ? takeFrontMatter(written) : { title: '', properties: '', text: written };
  const whole = (isMarkdown ? unescapeMarkdown(note.text) : note.text).trim();
  const make = (title: string, body: string) =>
    makeNote(key, source, title, body, createdAt, note.properties);
  if (note.title !== '') return make(note.title, whole);
  if (whole === '' && note.properties === '') return null;
  const [first = '', ...others] = whole.split('\n');
  const title = first.replace(/^[#\s]+/, '').trimEnd();
  const isTitled = others.length > 0 && title.length <= LONGEST_TITLE && !TASK.test(first);
  if (isTitled) return make(title, others.join('\n').trim());
  return make(name.replace(/\.(md|markdown|txt|text)$/i, '').trim(), whole);
}

/** A note of a Word document or a web page; none when it is empty. */
export function noteFromDoc(
  key: string,
  doc: ImportDoc,
  createdAt: Millis,
  source: NoteSource,
): ImportNote | null {
  const lines = docLines(doc);
  if (lines.length === 0) return null;
  const declared = doc.title?.trim();
  const title = declared || doc.source.name.replace(/\.\w+$/, '');
  const body = declared ? lines.slice(1) : lines;
  return noteWithTitle(key, title, body.join('\n'), createdAt, source);
}

/** A note whose title is known. A long one, or one without a text below it, is in the text, too. */
export function noteWithTitle(
  key: string,
  title: string,
  body: string,
  createdAt: Millis,
  source: NoteSource,
): ImportNote | null {
  const text = unixLines(body).trim();
  if (title === '' && text === '') return null;
  const isShort = title.length <= LONGEST_TITLE && text !== '';
  return makeNote(key, source, title, isShort ? text : `${title}\n${text}`.trim(), createdAt);
}

function makeNote(
  key: string,
  source: NoteSource,
  title: string,
  text: string,
  createdAt: Millis,
  above = '',
): ImportNote {
  const items = tasksIn(text);
  const note = { key, source, title, createdAt, editedAt: createdAt };
  if (items) return { ...note, text: above, items };
  return { ...note, text: above && text ? `${above}\n\n${text}` : above || text };
}

/** The items of a text that is nothing but a Markdown checklist. */
function tasksIn(text: string): readonly ImportItem[] | null {
  const items: ImportItem[] = [];
  for (const line of text.split('\n')) {
    if (line.trim() === '') continue;
    const [, mark, task = ''] = TASK.exec(line) ?? [];
    if (!mark) return null;
    items.push({ text: task.trim(), done: mark !== ' ' });
  }
  return items.length > 0 ? items : null;
}
