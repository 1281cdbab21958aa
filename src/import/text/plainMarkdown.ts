import { unescapeMarkdown } from './unescapeMarkdown';

/** Front matter: what programs write above a note, such as its title and its tags. */
const FRONT_MATTER_RE = /^\uFEFF?---\n([\s\S]*?)\n(?:---|\.\.\.)(?:\n|$)/;
const TITLE_RE = /^title:[ \t]*(["']?)(.+)\1[ \t]*$/im;
const LINK_RE = /!?\[([^[\]\n]{1,300})\]\(<?([^\s()<>]{1,2000})>?(?:\s+"[^"\n]{0,300}")?\)/g;

/**
 * Markdown without what only programs need: the title above a note becomes its heading, and a link shows
 * where it leads.
 *
 *     plainMarkdown('See [the map](https://a.org)') // 'See the map (https://a.org)'
 */
export function plainMarkdown(markdown: string): string {
  const [all = '', matter = ''] = FRONT_MATTER_RE.exec(markdown) ?? [];
  const title = TITLE_RE.exec(matter)?.[2] ?? '';
  const rest = matter
    .replace(TITLE_RE, '')
    .replace(/\[(.*)\]$/gm, '$1')
    .trim();
  const head = [title && `# ${title}`, rest].filter(Boolean).join('\n\n');
  const linked = markdown
    .slice(all.length)
    .replace(LINK_RE, (_, words: string, address: string) =>
      words === address ? address : `${words} (${address})`,
    );
  const text = unescapeMarkdown(linked);
  return head ? `${head}\n\n${text}` : text;
}
