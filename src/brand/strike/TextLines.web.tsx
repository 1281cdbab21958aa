import { type ComponentRef, startTransition, useLayoutEffect, useRef } from 'react';
import { flushSync } from 'react-dom';
import { StyleSheet, View } from 'react-native';
import { afterFrame } from '@/platform/afterFrame';
import type { TextLine, TextLinesProps } from './textLinesProps';

/** Measures the words of the existing text, as the browser can tell their positions. */
export function TextLines({ children, onLines }: TextLinesProps) {
  const here = useRef<ComponentRef<typeof View>>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other words have other lines.
  useLayoutEffect(() => {
    const box = (here.current as unknown as HTMLElement).parentElement;
    if (!box) return;
    reports.set(box, () => onLines(linesIn(box)));
    observer.observe(box);
    return () => observer.unobserve(box);
  }, [children, onLines]);

  return <View ref={here} style={StyleSheet.absoluteFill} pointerEvents="none" />;
}

const reports = new WeakMap<Element, () => void>();

const isSeen = (box: Element) => {
  const { top, bottom } = box.getBoundingClientRect();
  return bottom > 0 && top < window.innerHeight;
};

const report = (boxes: readonly Element[]) => {
  for (const box of boxes) if (box.isConnected) reports.get(box)?.();
};

// Measuring each text while a long list renders would cause a layout each time. The observer reports all of them
// together, after the layout and before the paint. Texts outside the screen are measured later.
const observer = new ResizeObserver((changes) => {
  const seen = changes.map(({ target }) => target).filter(isSeen);
  const others = changes.map(({ target }) => target).filter((box) => !seen.includes(box));
  flushSync(() => report(seen));
  if (others.length > 0) afterFrame(() => startTransition(() => report(others)));
});

function linesIn(box: HTMLElement): readonly TextLine[] {
  const frame = box.getBoundingClientRect();
  const scale = frame.width / box.offsetWidth || 1; // An enter animation may still be scaling it.
  const lines: TextLine[] = [];
  for (const word of wordsIn(box)) {
    const x = (word.x - frame.x) / scale;
    const y = (word.y - frame.y) / scale;
    const width = word.width / scale;
    const height = word.height / scale;
    const last = lines.at(-1);
    if (last && Math.abs(last.y + last.height / 2 - y - height / 2) < height / 2) {
      const start = Math.min(last.x, x);
      const end = Math.max(last.x + last.width, x + width);
      lines[lines.length - 1] = { ...last, x: start, width: end - start };
    } else {
      lines.push({ x, y, width, height });
    }
  }
  return lines.length > 0 ? lines : [{ x: 0, y: 0, width: BLANK, height: box.offsetHeight }];
}

/** The width of the line for a text without words. */
const BLANK = 4;

/** The boxes of all words, in the window. A word that is broken over lines has several. */
function wordsIn(box: HTMLElement): readonly DOMRect[] {
  const range = document.createRange();
  const texts = document.createTreeWalker(box, NodeFilter.SHOW_TEXT);
  const places: DOMRect[] = [];
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    for (const { index, 0: word } of text.data.matchAll(/\S+/g)) {
      range.setStart(text, index);
      range.setEnd(text, index + word.length);
      places.push(...range.getClientRects());
    }
  }
  return places;
}
