import type { ImportDoc, ImportSource } from '@/import/importDoc';
import { decodeEntities } from './decodeEntities';
import { extractRecipe } from './extractRecipe';
import { htmlNodes } from './htmlNodes';
import { attributeOf, elementsIn, type Tag, tagsIn } from './markup';
import { textOf } from './textOf';

const NOISE = new Set(
  'script style noscript svg nav header footer aside form iframe template button select figure'.split(
    ' ',
  ),
);
const MAYBE_NOISE = new Set(['div', 'section', 'ul', 'ol']);
const NOISE_NAME =
  /\b(?:nav|menu|footer|header|sidebar|comment|share|social|newsletter|cookie|advert|ad-|ads|promo|related|breadcrumb)/i;

/** What a web page says: its title, the recipe on it, and its main text without what surrounds it. */
export function htmlToDoc(page: string, source: ImportSource): ImportDoc {
  const html = page.replace(/\r\n?/g, '\n');
  const found = extractRecipe(html);
  const recipe = found && { ...found, site: metaOf(html, 'og:site_name') || source.name };
  const title = recipe?.name || metaOf(html, 'og:title') || textOf(contentOf(html, 'title') ?? '');
  return {
    source,
    ...(title && { title }),
    ...(recipe && { recipe }),
    nodes: htmlNodes(withoutNoise(mainPartOf(html))),
  };
}

function metaOf(html: string, property: string): string {
  for (const tag of tagsIn(html)) {
    if (tag.name !== 'meta') continue;
    const names = [attributeOf(tag, 'property'), attributeOf(tag, 'name')];
    if (names.includes(property)) return decodeEntities(attributeOf(tag, 'content')).trim();
  }
  return '';
}

function contentOf(html: string, name: string): string | undefined {
  for (const { content } of elementsIn(html, (tag) => tag.name === name)) return content;
  return undefined;
}

function mainPartOf(html: string): string {
  const body = bodyOf(html);
  return contentOf(body, 'article') ?? contentOf(body, 'main') ?? body;
}

function bodyOf(html: string): string {
  let begin = 0;
  let end = html.length;
  for (const tag of tagsIn(html)) {
    if (tag.name === 'body' && begin === 0) begin = tag.end;
    if (tag.name === '/body') end = tag.start;
  }
  return begin === 0 ? html : html.slice(begin, Math.max(begin, end));
}

/** What is cut ends at the first closing tag of its name, so that much of it comes off in layers. */
function withoutNoise(html: string): string {
  let rest = html;
  for (let layer = 0; layer < 3; layer++) {
    rest = without(rest, ({ name }) => NOISE.has(name));
    rest = without(
      rest,
      (tag) =>
        MAYBE_NOISE.has(tag.name) &&
        (NOISE_NAME.test(attributeOf(tag, 'class')) || NOISE_NAME.test(attributeOf(tag, 'id'))),
    );
  }
  return rest;
}

function without(html: string, isNoise: (tag: Tag) => boolean): string {
  const pieces: string[] = [];
  let end = 0;
  for (const element of elementsIn(html, isNoise)) {
    pieces.push(html.slice(end, element.start), ' ');
    end = element.end;
  }
  return pieces.join('') + html.slice(end);
}
