import { createContext, useContext, useMemo } from 'react';
import { type StyleProp, Text, type TextProps, type TextStyle } from 'react-native';
import { type InlineLink, type InlineRun, mapsHref, parseInline } from '@/model/text/inlineLinks';
import { faceFromRight } from '@/theme/faceFromRight';
import type { ThemeContext } from '@/theme/themeContext';
import { useTheme } from '@/theme/useTheme';
import { inlineLooks } from '../field/inlineLooks';
import { markedWords } from './markedWords';
import { openInlineLink } from './openInlineLink';
import { Sought, useSoughtLine } from './Sought';
import { shownText } from './shownText';
import { sideOf } from './sideOf';

type InlineTextProps = {
  /** The stored text. */
  text: string;
  style?: StyleProp<TextStyle>;
  onTextLayout?: TextProps['onTextLayout'];
};

/** Whether holding a finger on words selects them. Where notes can be lifted, it lifts the note. */
export const SelectableText = createContext(false);

/** Text of a note as it is read, with what can be tapped in it. */
export function InlineText({ text, style, onTextLayout }: InlineTextProps) {
  const theme = useTheme();
  const runs = useMemo(() => parseInline(text), [text]);
  const looks = inlineLooks(theme, text);
  const selectable = useContext(SelectableText) || undefined;
  return (
    <Text
      {...useSoughtLine(onTextLayout)}
      selectable={selectable}
      style={[style, sideOf(text), faceFromRight(text, style)]}
    >
      {runs.map((run, index) => {
        // biome-ignore-start lint/suspicious/noArrayIndexKey: a run is nothing but its place and text.
        if (!run.style && !run.link) return <Sought key={index} text={run.text} />;
        return (
          <StyledRun key={index} run={run} look={run.style && looks[run.style]} theme={theme} />
        );
        // biome-ignore-end lint/suspicious/noArrayIndexKey: as above.
      })}
    </Text>
  );
}

type StyledRunProps = { run: InlineRun; look: TextStyle | undefined; theme: ThemeContext };

function StyledRun({ run, look, theme }: StyledRunProps) {
  if (run.link) return <LinkedRun run={run} link={run.link} look={look} theme={theme} />;
  if (run.style === 'highlight') return markedWords(run.text, theme.colors.highlight);
  return (
    <Text style={look}>
      <Sought text={shownText(run)} />
    </Text>
  );
}

const HINTS: Partial<Record<InlineLink['kind'], string>> = {
  phone: 'Call, message or copy',
  address: 'Opens in Maps, or copies',
  code: 'Copies it',
};

type LinkedRunProps = StyledRunProps & { link: InlineLink };

function LinkedRun({ run, link, look, theme }: LinkedRunProps) {
  const { colors } = theme;
  const isQuiet = link.kind === 'code' || link.kind === 'address';
  const underline: TextStyle = isQuiet
    ? { textDecorationStyle: 'dotted', textDecorationColor: colors.accent }
    : { color: colors.accentText };
  return (
    <Text
      {...browserLink(link)}
      role={link.kind === 'code' ? 'button' : 'link'}
      accessibilityHint={HINTS[link.kind]}
      style={[
        look,
        underline,
        { textDecorationLine: run.style === 'strike' ? 'underline line-through' : 'underline' },
      ]}
      onPress={(press) => {
        press.preventDefault();
        void openInlineLink(link, run.text);
      }}
    >
      <Sought text={run.text} />
    </Text>
  );
}

/** In the browser it is a link like any other: it takes the focus, and its address can be copied. */
function browserLink({ kind, href }: InlineLink) {
  if (kind === 'code') return {};
  return { href: kind === 'address' ? mapsHref(href) : href };
}
