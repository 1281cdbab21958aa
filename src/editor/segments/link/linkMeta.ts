import { decodeEntities } from '@/model/text/decodeEntities';
import { cutText } from '@/model/text/wholeCharacters';

/** What a web page offers as a preview of itself. */
export type LinkMeta = {
  readonly title?: string;
  /** An https address. */
  readonly image?: string;
};

const LONGEST_TITLE = 200;

const META = /<meta\b[^>]*/gi;
const NAME = /\s(?:property|name)\s*=\s*["']([^"']*)["']/i;
const CONTENT = /\scontent\s*=\s*(?:"([^"]*)"|'([^']*)')/i;

/** `pageAddress` is where the page was found: its picture may be named relative to it. */
export function parseLinkMeta(html: string, pageAddress: string): LinkMeta {
  const said = readMeta(html);
  const title = said.get('og:title') ?? said.get('twitter:title') ?? readTitle(html);
  const image = said.get('og:image') ?? said.get('twitter:image');
  return {
    ...(title && { title: cutText(title, LONGEST_TITLE) }),
    ...(image && secureAddress(image, pageAddress)),
  };
}

/** The first content under each name. */
function readMeta(html: string): ReadonlyMap<string, string> {
  const said = new Map<string, string>();
  for (const [tag] of html.matchAll(META)) {
    const name = NAME.exec(tag)?.[1]?.toLowerCase();
    const [, quoted, singleQuoted] = CONTENT.exec(tag) ?? [];
    const content = tidy(quoted ?? singleQuoted ?? '');
    if (name && content && !said.has(name)) said.set(name, content);
  }
  return said;
}

function readTitle(html: string): string {
  const opening = /<title\b[^>]*/i.exec(html);
  if (!opening) return '';
  const rest = html.slice(opening.index + opening[0].length + 1);
  return tidy(rest.slice(0, Math.max(0, rest.search(/<\/title>/i))));
}

const tidy = (text: string) => decodeEntities(text).replace(/\s+/g, ' ').trim();

function secureAddress(image: string, pageAddress: string): Pick<LinkMeta, 'image'> {
  const address = URL.parse(image, pageAddress);
  return address?.protocol === 'https:' ? { image: address.href } : {};
}
