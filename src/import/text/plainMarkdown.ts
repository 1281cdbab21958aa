import { takeFrontMatter } from './frontMatter';
import { unescapeMarkdown } from './unescapeMarkdown';

const LINK_RE = /!?\[([^[\]\n]{1,300})\]\(<?([^\s()<>]{1,2000})>?(?:\s+"[^"\n]{0,300}")?\)/g;

const PICTURE_RE = /!\[\[|!\[[^[\]\n]{0,300}\]\(/;

export const hasPictures = (markdown: string): boolean => PICTURE_RE.test(markdown);

/**
 * Markdown without what only programs need: the title above a note becomes its heading, and a link shows
 * where it leads.
 *
 *     plainMarkdown('See [the map](https://a.org)') // 'See the map (https://a.org)'
 */
export function plainMarkdown(markdown: string): string {
  const { title, properties, text } = takeFrontMatter(markdown);
  // Without a title, the first line would be taken for one.
  const parts = title ? [`# ${title}`, properties, text] : [text, properties];
  const linked = parts
    .filter(Boolean)
    .join('\n\n')
    .replace(LINK_RE, (_, words: string, address: string) =>
      words === address ? address : `${words} (${address})`,
    );
  return unescapeMarkdown(linked);
}
