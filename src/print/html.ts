// The words of notes as HTML. All that users wrote goes through here, so that none of it is read as
// anything but words.

import { parseInline } from '@/model/text/inlineLinks';
import type { InlineStyle } from '@/model/text/inlineMarks';
import { isWritten } from '@/model/text/isWritten';
import { readsFromRight } from '@/model/text/readsFromRight';

const ENTITIES: Readonly<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/** escapeHtml("Tom & Jerry's <b>") // 'Tom &amp; Jerry&#39;s &lt;b&gt;' */
export const escapeHtml = (text: string): string =>
  text.replace(/[&<>"']/g, (character) => ENTITIES[character] ?? '');

const ELEMENTS: Readonly<Record<InlineStyle, string>> = {
  code: 'code',
  bold: 'strong',
  italic: 'em',
  strike: 's',
  highlight: 'mark',
};

/** The links that work in a PDF. Those of codes and streets don't. */
const LEADS_SOMEWHERE_RE = /^(?:https?:|mailto:|tel:)/i;

export const linkHtml = (href: string, content: string): string =>
  LEADS_SOMEWHERE_RE.test(href) ? `<a href="${escapeHtml(href)}">${content}</a>` : content;

/**
 * Raw text with its styles and links. Line breaks stay as they are.
 *
 *     inlineHtml('Call **Anna**') // 'Call <strong>Anna</strong>'
 */
export function inlineHtml(raw: string): string {
  return parseInline(raw)
    .map(({ text, style, link }) => {
      const words = escapeHtml(text);
      const styled = style ? `<${ELEMENTS[style]}>${words}</${ELEMENTS[style]}>` : words;
      return link ? linkHtml(link.href, styled) : styled;
    })
    .join('');
}

/**
 * The `dir` attribute for an element whose texts are read from the right, or an empty string. It also puts ticks and
 * times on the side where the texts begin.
 */
export const dirFor = (words: readonly string[]): string =>
  readsFromRight(words.join(' ')) ? ' dir="rtl"' : '';

/** An empty line begins a new paragraph. */
export function paragraphs(raw: string): string {
  return raw
    .split(/\n{2,}/)
    .filter(isWritten)
    .map((part) => `<p${dirFor([part])}>${part.split('\n').map(inlineHtml).join('<br>')}</p>`)
    .join('');
}
