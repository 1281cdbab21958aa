import type { ImportRecipe } from '@/import/importDoc';
import { asOneLine } from '@/import/text/asOneLine';
import { decodeEntities } from '@/model/text/decodeEntities';
import { htmlText } from './htmlText';
import { isoDuration } from './isoDuration';
import { attributeOf, elementsIn, ownEnds, type Tag, tagsIn } from './markup';

/** How deep to search for a recipe in nested lists and objects. */
const DEEPEST = 6;
const RECIPE_TYPE = /schema\.org\/Recipe$/i;
const STEP_NUMBER = /^\s*\d{1,2}[.)]\s*/;
const YIELD_WORD = /^(?:serves|servings?|makes|yield)\b[:\s]*/i;

/** The comment or CDATA marks around a script, which older browsers needed. */
const WRAPPING_RE =
  /^\s*(?:(?:\/\*|\/\/)?\s*<!\[CDATA\[(?:\s*\*\/)?|<!--)|(?:(?:\/\*|\/\/)?\s{0,9}\]\]>(?:\s{0,9}\*\/)?|-->)\s*$/g;

type Fields = Readonly<Record<string, unknown>>;

const isFields = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

/** The recipe in a page's structured data (JSON-LD, else microdata), if there is one. */
export function extractRecipe(html: string): ImportRecipe | undefined {
  const isData = (tag: { name: string; attributes: string }) =>
    tag.name === 'script' && attributeOf(tag, 'type').toLowerCase() === 'application/ld+json';
  for (const { content } of elementsIn(html, isData)) {
    const found = findRecipe(parsed(content));
    const recipe = found && recipeFromData(found);
    if (recipe) return recipe;
  }
  return recipeFromMarkup(html);
}

function parsed(json: string): unknown {
  const bare = json.replace(WRAPPING_RE, '');
  for (const text of [bare, withoutSlips(bare)]) {
    try {
      return JSON.parse(text.trim());
    } catch {}
  }
  return undefined;
}

/** Many pages have line breaks within a text, or a comma at the end of a list. JSON allows neither. */
function withoutSlips(json: string): string {
  let isText = false;
  const pieces = json.split(/(\\.|")/).map((piece) => {
    if (piece === '"') isText = !isText;
    return isText
      ? piece.replace(/\n/g, '\\n').replace(/\s/g, ' ')
      : piece.replace(/,(?=\s{0,99}[}\]])/g, '');
  });
  return pieces.join('');
}

function findRecipe(value: unknown, depth = 0): Fields | undefined {
  if (!isFields(value) || depth > DEEPEST) return undefined;
  const type = value['@type'];
  if ([type].flat().some((name) => name === 'Recipe' || RECIPE_TYPE.test(String(name))))
    return value;
  const inside = Array.isArray(value)
    ? value
    : [value['@graph'], value.mainEntity, value.mainEntityOfPage, value.itemListElement];
  for (const part of inside) {
    const recipe = findRecipe(part, depth + 1);
    if (recipe) return recipe;
  }
  return undefined;
}

function recipeFromData(data: Fields): ImportRecipe | undefined {
  const name = textOfValue(data.name);
  const ingredients = ingredientsOf(data.recipeIngredient ?? data.ingredients);
  const steps = stepsOf(data.recipeInstructions);
  if (name === '' || ingredients.length + steps.length === 0) return undefined;

  const time = (field: string) => isoDuration(textOfValue(data[field]));
  const parts = [time('prepTime'), time('cookTime')].filter((part) => part !== undefined);
  return {
    name,
    ingredients,
    steps,
    ...filled({
      yield: textOfValue(data.recipeYield).replace(YIELD_WORD, ''),
      totalTime: time('totalTime') ?? parts.join(' + '),
      author: textOfValue(data.author),
    }),
  };
}

/** A list, or one text of them all. */
function ingredientsOf(value: unknown): string[] {
  const [first, ...others] = [value].flat();
  if (typeof first === 'string' && others.length === 0) return apart(htmlLines(first));
  return [first, ...others].map((item) => textOfValue(item)).filter((text) => text !== '');
}

/** "2 eggs, 100 g flour" is two, and "1 onion, chopped" is one. */
const apart = (lines: readonly string[]): string[] =>
  lines.length === 1 ? lines.flatMap((line) => line.split(/,\s+(?=[\d¼½¾⅓⅔])/)) : [...lines];

const BREAKS = new Set(['li', 'p', 'tr', 'br']);

/** The lines of a text, which may contain an HTML list. */
function htmlLines(html: string): string[] {
  const pieces: string[] = [];
  let end = 0;
  for (const { name, ...tag } of tagsIn(html)) {
    if (!BREAKS.has(name.replace(/^\//, ''))) continue;
    pieces.push(html.slice(end, tag.start));
    end = tag.end;
  }
  pieces.push(html.slice(end));
  return pieces
    .flatMap((piece) => textOfData(piece).split('\n'))
    .map((line) => line.trim())
    .filter((line) => line !== '');
}

function recipeFromMarkup(html: string): ImportRecipe | undefined {
  const scope = recipeScope(html);
  if (scope === undefined) return undefined;

  const ends = ownEnds(scope);
  const values = (property: string): string[][] => {
    const isValue = (tag: Pick<Tag, 'attributes'>) =>
      attributeOf(tag, 'itemprop').toLowerCase() === property.toLowerCase();
    // The author has a name, too, and it isn't the recipe's.
    const isWanted = (tag: Tag) =>
      !tag.name.startsWith('/') && (isValue(tag) || /\bitemscope\b/i.test(tag.attributes));
    const found = [...elementsIn(scope, isWanted, ends)].filter(isValue);
    return found.map(({ content }) => htmlLines(asOneLine(content))).filter(([line]) => line);
  };
  const textOfFirst = (property: string) => values(property)[0]?.join(' ');
  const name = textOfFirst('name');
  const ingredients = [...values('recipeIngredient'), ...values('ingredients')].flat();
  if (!name || ingredients.length === 0) return undefined;
  return {
    name,
    ingredients: apart(ingredients),
    steps: values('recipeInstructions').flatMap((lines) => splitSteps(lines.join('\n'))),
    ...filled({ yield: textOfFirst('recipeYield'), author: textOfFirst('author') }),
  };
}

/** The content of the element that is marked as a recipe. */
function recipeScope(html: string): string | undefined {
  if (!/itemtype/i.test(html)) return undefined;
  for (const tag of tagsIn(html)) {
    if (!RECIPE_TYPE.test(attributeOf(tag, 'itemtype'))) continue;
    return html.slice(tag.end, ownEnds(html, new Set([tag.name])).get(tag.start));
  }
  return undefined;
}

/** Removes fields without a value. */
function filled<Field extends string>(fields: Record<Field, string | undefined>) {
  const said = Object.entries<string | undefined>(fields).filter(([, text]) => text);
  return Object.fromEntries(said) as Partial<Record<Field, string>>;
}

/** Texts in structured data are often encoded twice: "&amp;aring;". */
const textOfData = (value: string) => decodeEntities(htmlText(value));

function textOfValue(value: unknown, depth = 0): string {
  if (typeof value === 'string') return textOfData(value);
  if (typeof value === 'number') return String(value);
  if (!isFields(value) || depth > DEEPEST) return '';
  if (!Array.isArray(value)) return textOfValue(value.name, depth + 1);
  for (const item of value) {
    const text = textOfValue(item, depth + 1);
    if (text !== '') return text;
  }
  return '';
}

function stepsOf(value: unknown, depth = 0): string[] {
  if (typeof value === 'string') return splitSteps(htmlLines(value).join('\n'));
  if (!isFields(value) || depth > DEEPEST) return [];
  if (Array.isArray(value)) return value.flatMap((item) => stepsOf(item, depth + 1));
  const text = [value.text, value.name].find((field) => typeof field === 'string');
  return stepsOf(value.itemListElement ?? text, depth + 1);
}

/** The steps of a text: its lines, else what it numbers, else its sentences. */
function splitSteps(text: string): string[] {
  const pieces = text.includes('\n') ? text.split('\n') : (splitAtNumbers(text) ?? sentences(text));
  return pieces.map((piece) => piece.replace(STEP_NUMBER, '').trim()).filter((step) => step !== '');
}

const sentences = (text: string) => text.replace(STEP_NUMBER, '').split(/(?<=[.!?])\s+(?=[A-Z])/);

/** "1. Mix. 2. Bake." is two steps: the sentence doesn't end after a number. */
function splitAtNumbers(text: string): string[] | undefined {
  if (!/^1[.)]\s/.test(text)) return undefined;
  const steps: string[] = [];
  let rest = text;
  for (let number = 2; number < 100; number++) {
    const at = rest.search(new RegExp(`\\s${number}[.)]\\s`));
    if (at === -1) break;
    steps.push(rest.slice(0, at));
    rest = rest.slice(at + 1);
  }
  return steps.length === 0 ? undefined : [...steps, rest];
}
