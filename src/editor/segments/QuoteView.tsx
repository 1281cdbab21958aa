import { StyleSheet, View } from 'react-native';
import { changeSegment, removeSegment, writeBelow } from '@/editor/edits/segmentEdits';
import { Field } from '@/editor/field/Field';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { TapToWrite } from '@/editor/reading/TapToWrite';
import { WritablePart } from '@/editor/reading/WritablePart';
import { WritableText } from '@/editor/reading/WritableText';
import { focusEnd } from '@/editor/rows/focusEnd';
import { mirrored } from '@/editor/rows/mirrored';
import { inOneLine } from '@/editor/rows/rowWords';
import { focusKeys } from '@/model/notes/focusKeys';
import type { QuoteSegment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { makeStyles } from '@/theme/makeStyles';
import { useAccent, useTheme } from '@/theme/useTheme';

/** A quote, and who said it. */
export function QuoteView({ editing, ...view }: SegmentViewProps<QuoteSegment>) {
  return editing ? <WrittenQuote {...view} /> : <ReadQuote {...view} />;
}

type QuoteProps = Omit<SegmentViewProps<QuoteSegment>, 'editing'>;

function Bar() {
  return <View style={[layout.bar, { backgroundColor: useAccent() }]} />;
}

function ReadQuote({ seg, startEdit, a11y }: QuoteProps) {
  const { text, who } = seg;
  const styles = themed(useTheme());
  return (
    <TapToWrite
      a11y={a11y}
      role="note"
      label={`Quote: ${visibleText(text)}${who && `, ${who}`}`}
      style={mirrored(layout.row, seg)}
      onTap={() => startEdit(focusKeys.seg(seg.id))}
    >
      <Bar />
      <View style={layout.words}>
        <WritableText
          text={text}
          focusKey={focusKeys.seg(seg.id)}
          style={styles.quote}
          startEdit={startEdit}
        />
        {who.trim() && (
          <WritablePart
            text={who}
            focusKey={focusKeys.who(seg.id)}
            style={styles.who}
            startEdit={startEdit}
          />
        )}
      </View>
    </TapToWrite>
  );
}

function WrittenQuote({ block, seg }: QuoteProps) {
  const styles = themed(useTheme());
  const type = (typed: Partial<QuoteSegment>) =>
    changeSegment(block.id, seg, (quote) => ({ ...quote, ...typed }), 'typed');
  return (
    <View style={mirrored(layout.row, seg)}>
      <Bar />
      <View style={layout.words}>
        <Field
          rich
          focusKey={focusKeys.seg(seg.id)}
          value={seg.text}
          placeholder="Something worth quoting"
          accessibilityLabel="Quote"
          autoCapitalize="sentences"
          style={styles.quote}
          onChangeText={(text) => type({ text })}
          onBackspaceEmpty={() => seg.who || removeSegment(block.id, seg.id)}
        />
        <Field
          returnSubmits
          focusKey={focusKeys.who(seg.id)}
          value={seg.who}
          placeholder="Who said it"
          accessibilityLabel="Who said it"
          autoCapitalize="words"
          style={styles.who}
          onChangeText={(who) => type({ who: inOneLine(who) })}
          onReturn={() => writeBelow(block.id, seg.id)}
          onBackspaceEmpty={() => focusEnd(focusKeys.seg(seg.id), seg.text)}
        />
      </View>
    </View>
  );
}

const layout = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  bar: { width: 3, borderRadius: 2 },
  words: { flex: 1, gap: 4 },
});

const themed = makeStyles(({ content, colors }) => ({
  quote: {
    ...content.body,
    ...content.bodyBold,
    fontSize: content.body.fontSize + 1,
    color: colors.text,
  },
  who: { ...content.body, color: colors.secondary },
}));
