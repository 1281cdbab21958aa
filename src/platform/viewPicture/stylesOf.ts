import { fetchDataUrl } from './fetchDataUrl';

/** All styles and fonts that an element needs, as elements to insert before it in an otherwise empty document. */
export async function stylesOf(element: HTMLElement): Promise<HTMLElement[]> {
  const texts = textsByFont(element);
  const rules = [...document.styleSheets].flatMap(({ cssRules }) => [...cssRules]);
  const isFont = (rule: CSSRule) => rule instanceof CSSFontFaceRule;
  const styles = rules.filter((rule) => !isFont(rule)).map(({ cssText }) => cssText);
  const needed = rules.filter(isFont).filter((font) => isNeeded(font, texts));
  const fonts = await Promise.all(needed.map(withItsFile));
  const style = document.createElement('style');
  style.textContent = [...styles, ...fonts].join('\n');
  const partial = fonts.find((font) => font.includes('unicode-range'));
  return partial ? [style, ...readEarly(partial)] : [style];
}

/** The text in each font, by the value of `font-family`. */
function textsByFont(element: HTMLElement): ReadonlyMap<string, string> {
  const texts = new Map<string, string>();
  for (const each of [element, ...element.querySelectorAll('*')]) {
    const { fontFamily } = getComputedStyle(each);
    const own = [...each.childNodes].filter((node) => node instanceof Text);
    texts.set(fontFamily, [texts.get(fontFamily), ...own.map(({ data }) => data)].join(''));
  }
  return texts;
}

/** Whether any text uses a font. A font may be only for some characters, such as emoji. */
function isNeeded({ style }: CSSFontFaceRule, texts: ReadonlyMap<string, string>): boolean {
  const name = style.getPropertyValue('font-family').replaceAll(/["']/g, '');
  const range = style.getPropertyValue('unicode-range') || 'U+0-10FFFF';
  // "U+2600-27BF, U+2B50" becomes "\u{2600}-\u{27BF}\u{2B50}".
  const letters = range.replaceAll(/(?:U\+)?([\dA-F]+)(?:,\s*)?/gi, '\\u{$1}');
  const isThere = new RegExp(`[${letters}]`, 'u');
  return [...texts].some(([fonts, text]) => fonts.includes(name) && isThere.test(text));
}

/** Embeds the file of a font. If it can't be loaded, the screen lacks the font, too. */
async function withItsFile({ cssText }: CSSFontFaceRule): Promise<string> {
  const address = /url\("?([^")]+)/.exec(cssText)?.[1];
  return address ? cssText.replace(address, await fetchDataUrl(address).catch(() => '')) : cssText;
}

/**
 * Adds an invisible letter that makes the browser load a font early. It loads a font with a `unicode-range`
 * only when it draws the first of those characters, and that is too late for the picture.
 */
function readEarly(font: string): HTMLElement[] {
  const style = document.createElement('style');
  style.textContent = font
    .replace(/font-family: [^;]+/, 'font-family: early')
    .replace(/unicode-range: [^;]+;/, '');
  const letter = document.createElement('i');
  letter.style.cssText = 'font-family: early; position: absolute; opacity: 0';
  letter.textContent = '.';
  return [style, letter];
}
