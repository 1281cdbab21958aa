import type { ComponentRef, ReactNode, Ref } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import type { TextRange } from '@/model/text/textRange';

type MarkedProps = {
  text: string;
  /** Sorted by start. A range that begins within another is ignored. */
  ranges: readonly TextRange[];
  style: StyleProp<TextStyle>;
  /** Gets the first mark. */
  first?: Ref<ComponentRef<typeof Text>>;
};

/** Content for a `Text`, with some ranges in another style. */
export function Marked({ text, ranges, style, first }: MarkedProps) {
  const parts: ReactNode[] = [];
  let cursor = 0;
  for (const { start, end } of ranges) {
    if (start < cursor) continue;
    parts.push(
      text.slice(cursor, start),
      <Text key={start} ref={cursor === 0 ? first : undefined} style={style}>
        {text.slice(start, end)}
      </Text>,
    );
    cursor = end;
  }
  return [...parts, text.slice(cursor)];
}
