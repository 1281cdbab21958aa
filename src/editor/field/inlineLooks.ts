import { readsFromRight } from '@/model/text/readsFromRight';
import { inSystemFont } from '@/theme/faceFromRight';
import type { ThemeContext } from '@/theme/themeContext';
import type { Looks } from './types';

type BothWays = { readonly fromLeft: Looks; readonly fromRight: Looks };

const made = new WeakMap<ThemeContext, BothWays>();

/** How the styled words of a text look in a theme, the same while reading and typing. */
export function inlineLooks(theme: ThemeContext, text: string): Looks {
  const looks = made.get(theme) ?? makeLooks(theme);
  made.set(theme, looks);
  return readsFromRight(text) ? looks.fromRight : looks.fromLeft;
}

function makeLooks({ colors, content }: ThemeContext): BothWays {
  const fromLeft: Looks = {
    bold: content.bodyBold,
    italic: { fontStyle: 'italic' },
    strike: { textDecorationLine: 'line-through' },
    code: { ...content.inlineCode, backgroundColor: colors.subtle },
    highlight: { backgroundColor: colors.highlight },
  };
  return { fromLeft, fromRight: { ...fromLeft, bold: inSystemFont(content.bodyBold) } };
}
