import type { ImportDoc, ImportSource } from '@/import/importDoc';
import { decodeEntities } from '@/model/text/decodeEntities';
import { extractRecipe } from './extractRecipe';
import { htmlNodes, isMenu } from './htmlNodes';
import { htmlText } from './htmlText';
import { attributeOf, type Element, elementsIn, isInline, type Tag, tagsIn } from './markup';

const NOISE = new Set(
  'script style noscript svg nav header footer aside iframe template button select figure'.split(
    ' ',
  ),
);
const MAYBE_NOISE = new Set(['div', 'section', 'ul', 'ol']);
const NOISE_NAME =
  /\b(?:footer|sidebar|comment|share|social|newsletter|cookie|advert|ad-|ads|promo|related|breadcrumb)/i;
/**
 * Parts with these names are menus, unless most of their text isn't links: the page of a restaurant may consist of
 * its menu.
 */
const MENU_NAME = /\b(?:nav|menu|header)/i;
const MUCH_TEXT = 200;
/** Figures contain pictures, but on many pages also tables and code. */
const SAID_IN_FIGURE = /<(?:table|pre|blockquote|ul|ol)\b/i;

/** Converts a web page: its title, its recipe if there is one, and its main text. */
export function htmlToDoc(page: string, source: ImportSource): ImportDoc {
  const html = page.replace(/\r\n?/g, '\n');
  const found = extractRecipe(html);
  // A file's name says nothing of where its recipe is from.
  const host = source.type === 'link' ? source.name : '';
  const recipe = found && { ...found, site: metaOf(html, 'og:site_name') || host };
  const title =
    recipe?.name || metaOf(html, 'og:title') || htmlText(elementContent(html, 'title') ?? '');
  return {
    source,
    ...(title && { title }),
    ...(recipe && { recipe }),
    nodes: htmlNodes(mainPartOf(bodyOf(html))),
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

function elementContent(html: string, name: string): string | undefined {
  for (const { content } of elementsIn(html, (tag) => tag.name === name)) return content;
  return undefined;
}

/**
 * The longest article, or else the main element, if it has at least a third of the text around it. Otherwise it may
 * only be a teaser for another page.
 */
function mainPartOf(body: string): string {
  const all = withoutNoise(body);
  const main = longest(body, 'main');
  const around = isMuchOf(main, all) ? main : all;
  const article = longest(body, 'article');
  return isMuchOf(article, around) ? article : around;
}

/** The longest element with this name. Empty if several are about as long, such as chapters. */
function longest(html: string, name: string): string {
  const parts = [...elementsIn(html, (tag) => tag.name === name)];
  const texts = parts.map(({ content }) => withoutNoise(content));
  if (texts.length < 2) return texts[0] ?? '';
  const lengths = texts.map(lengthOf);
  const most = lengths.reduce((a, b) => Math.max(a, b));
  const all = lengths.reduce((sum, length) => sum + length, 0);
  return 2 * most > all ? (texts[lengths.indexOf(most)] ?? '') : '';
}

const lengthOf = (html: string) => htmlText(html).length;

/** Pages say a lot under their texts, too. */
const isMuchOf = (part: string, all: string) => part !== '' && 3 * lengthOf(part) > lengthOf(all);

function bodyOf(html: string): string {
  let begin = 0;
  let end = html.length;
  for (const tag of tagsIn(html)) {
    if (tag.name === 'body' && begin === 0) begin = tag.end;
    if (tag.name === '/body') end = tag.start;
  }
  return begin === 0 ? html : html.slice(begin, Math.max(begin, end));
}

/** An element ends here at the first closing tag of its name, so nested ones need several passes. */
function withoutNoise(html: string): string {
  let rest = html;
  for (let layer = 0; layer < 3; layer++) {
    rest = without(
      rest,
      ({ name }) => NOISE.has(name),
      ({ name, content }) => name === 'figure' && SAID_IN_FIGURE.test(content),
    );
    rest = without(rest, (tag) => MAYBE_NOISE.has(tag.name) && isNamed(tag, NOISE_NAME));
    rest = without(
      rest,
      (tag) => MAYBE_NOISE.has(tag.name) && isNamed(tag, MENU_NAME),
      ({ content }) => lengthOf(content) > MUCH_TEXT && !isMenu(content),
    );
  }
  // A form is removed, unless it contains the whole page.
  if (!/<form/i.test(rest)) return rest;
  const asked = without(rest, ({ name }) => name === 'form');
  return 2 * lengthOf(asked) > lengthOf(rest) ? asked : rest;
}

const isNamed = (tag: Tag, name: RegExp) =>
  name.test(attributeOf(tag, 'class')) || name.test(attributeOf(tag, 'id'));

function without(
  html: string,
  isNoise: (tag: Tag) => boolean,
  saysMuch: (element: Element) => boolean = () => false,
): string {
  const pieces: string[] = [];
  let end = 0;
  for (const element of elementsIn(html, isNoise)) {
    const gap = isInline(element) ? '' : ' ';
    const kept = saysMuch(element) ? element.content : '';
    pieces.push(html.slice(end, element.start), gap, kept, gap);
    end = element.end;
  }
  return pieces.join('') + html.slice(end);
}
