import { type ComponentRef, createContext, type RefObject, useContext, useRef } from 'react';
import { Platform, Text, type TextProps, type View } from 'react-native';
import { rangesFor } from '@/model/search/excerpt';
import { faceFromRight } from '@/theme/faceFromRight';
import { useTheme } from '@/theme/useTheme';
import { Marked } from '@/ui/text/Marked';

/** Something that can tell where it stands in the window. */
export type Place = Pick<ComponentRef<typeof View>, 'measureInWindow'>;

type SoughtWords = {
  readonly words: readonly string[];
  /** The first of them in the note, once it is rendered. */
  readonly place: RefObject<Place | null>;
};

/** The words that were searched for. Set around the note that the search led to. */
export const SoughtContext = createContext<SoughtWords | null>(null);

/** A text with the sought words marked. It stands in a `Text`. */
export function Sought({ text }: { text: string }) {
  const sought = useContext(SoughtContext);
  const { colors } = useTheme();
  if (!sought) return text;
  const take = (mark: ComponentRef<typeof Text> | null) => {
    if (IN_BROWSER && mark) sought.place.current ??= mark;
  };
  return (
    <Marked
      text={text}
      ranges={rangesFor(text, sought.words)}
      style={{ backgroundColor: colors.highlight }}
      first={take}
    />
  );
}

/** A text of a note without styles in it, in which words can be sought. */
export function SoughtText({
  text,
  style,
  onTextLayout,
  ...rest
}: Omit<TextProps, 'ref'> & { text: string }) {
  return (
    <Text {...rest} {...useSoughtLine(onTextLayout)} style={[style, faceFromRight(text, style)]}>
      <Sought text={text} />
    </Text>
  );
}

const IN_BROWSER = Platform.OS === 'web';

/**
 * Props for the `Text` around `Sought`. A phone reports where the lines of a text are, but not the
 * words in them.
 */
export function useSoughtLine(onTextLayout: TextProps['onTextLayout']) {
  const sought = useContext(SoughtContext);
  const ref = useRef<ComponentRef<typeof Text>>(null);
  if (!sought || IN_BROWSER) return { onTextLayout };
  const findLine: TextProps['onTextLayout'] = (event) => {
    onTextLayout?.(event);
    const { lines } = event.nativeEvent;
    const line = lines.find(({ text }) => rangesFor(text, sought.words).length > 0);
    if (!line) return;
    sought.place.current ??= {
      measureInWindow: (tell) =>
        ref.current?.measureInWindow((x, y) =>
          tell(x + line.x, y + line.y, line.width, line.height),
        ),
    };
  };
  return { ref, onTextLayout: findLine };
}
