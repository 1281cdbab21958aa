import type { InlineStyle, Span } from '@/model/text/inlineMarks';

/** A stretch of text in one look. */
export type Piece = { readonly text: string; readonly style?: InlineStyle };

/** Words and the blanks between them: a highlight paints only the words. */
export const splitWords = (text: string) => text.split(/(\s+)/).filter(Boolean);

/** The spans as they are rendered: a highlight is split into its words. */
export function piecesOf(spans: readonly Span[]): readonly Piece[] {
  const pieces: Piece[] = [];
  const add = (text: string, style?: InlineStyle) => {
    const last = pieces.at(-1);
    if (!style && last && !last.style) pieces[pieces.length - 1] = { text: last.text + text };
    else pieces.push(style ? { text, style } : { text });
  };
  for (const { text, style } of spans) {
    if (style !== 'highlight') add(text, style);
    else for (const part of splitWords(text)) add(part, part.trim() ? style : undefined);
  }
  return pieces;
}
