import { decodeEntities } from '@/model/text/decodeEntities';
import { isInline, tagsIn } from './markup';

/** The words of a piece of a page. Its line breaks stay, those of the source as well. */
export function htmlText(html: string): string {
  let text = html;
  if (html.includes('<')) {
    const pieces: string[] = [];
    let end = 0;
    for (const tag of tagsIn(html)) {
      const gap = isInline(tag) ? '' : ' ';
      pieces.push(html.slice(end, tag.start), tag.name === 'br' ? '\n' : gap);
      end = tag.end;
    }
    text = pieces.join('') + html.slice(end);
  }
  return decodeEntities(text)
    .replace(/[^\S\n]+/g, ' ')
    .replace(/ ?\n ?/g, '\n')
    .trim();
}
