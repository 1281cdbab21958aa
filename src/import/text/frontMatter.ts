/** Lines such as "tags: lake" or "  - lake", between two rules. */
const FRONT_MATTER_RE =
  /^\uFEFF?---[ \t]*\n([A-Za-z][A-Za-z_ -]{0,40}:.*\n(?:[A-Za-z][A-Za-z_ -]{0,40}:.*\n|[ \t-](?!--).*\n|\n)*)(?:---|\.\.\.)[ \t]*(?:\n|$)/;
const KEY_RE = /^[A-Za-z]/;
const TITLE_RE = /^title:[ \t]*(["']?)(.+)\1[ \t]*$/i;
const FIRST_HEADING_RE = /^\s*#[ \t]+(.+)(?:\n|$)/;

export type MarkdownNote = {
  /** The declared title, or the first heading. Empty if there is no front matter. */
  readonly title: string;
  /** The other properties in one line. */
  readonly properties: string;
  /** The text without front matter and title. */
  readonly text: string;
};

/**
 * Separates a Markdown note from its front matter: what programs write above it, such as its title and its tags.
 *
 *     takeFrontMatter('---\ntags: [a, b]\n---\n# Dal\nWash')
 *     // { title: 'Dal', properties: 'tags: a, b', text: 'Wash' }
 */
export function takeFrontMatter(markdown: string): MarkdownNote {
  const [all, matter] = FRONT_MATTER_RE.exec(markdown) ?? [];
  if (!all || !matter) return { title: '', properties: '', text: markdown };
  const entries = entriesOf(matter);
  const declared = entries.map((entry) => TITLE_RE.exec(entry)?.[2] ?? '').find(Boolean);
  const text = markdown.slice(all.length);
  const [line = '', heading = ''] = FIRST_HEADING_RE.exec(text) ?? [];
  const title = declared ?? heading.trim();
  const isRepeated = heading.trim() === title;
  return {
    title,
    properties: entries.filter((entry) => !TITLE_RE.test(entry)).join(' · '),
    text: isRepeated ? text.slice(line.length) : text,
  };
}

/** Each property with its values in one line. Those without a value are left out. */
function entriesOf(matter: string): readonly string[] {
  const entries: string[] = [];
  for (const line of matter.split('\n')) {
    const value = line.trim().replace(/^- +/, '');
    if (KEY_RE.test(line)) entries.push(line.replace(/\[(.*)\]\s*$/, '$1').trim());
    else if (value !== '') {
      const entry = entries.pop() ?? '';
      entries.push(`${entry}${entry.endsWith(':') ? ' ' : ', '}${value}`);
    }
  }
  return entries.filter((entry) => !entry.endsWith(':'));
}
