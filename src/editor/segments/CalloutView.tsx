import { Text, View } from 'react-native';
import { changeSegment, removeSegment } from '@/editor/edits/segmentEdits';
import { Field } from '@/editor/field/Field';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { TapToWrite } from '@/editor/reading/TapToWrite';
import { WritableText } from '@/editor/reading/WritableText';
import { mirrored } from '@/editor/rows/mirrored';
import { focusKeys } from '@/model/notes/focusKeys';
import type { CalloutSegment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { mix } from '@/theme/colour';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

/** The same colours in every theme: they mean that something is important. */
const CALLOUT = { light: '#FEF7D6', mark: '#A16207', darkFrom: '#FDE68A' } as const;

const HINT = 'Worth knowing';

/** Something that must not be missed, on a card of its own. */
export function CalloutView({ seg, editing, ...view }: SegmentViewProps<CalloutSegment>) {
  const { block, startEdit, a11y } = view;
  const theme = useTheme();
  const styles = themed(theme);
  const card = mirrored(styles.card, seg);
  const focusKey = focusKeys.seg(seg.id);
  const mark = (
    <Text aria-hidden style={styles.mark}>
      !
    </Text>
  );
  if (editing) {
    return (
      <View style={card}>
        {mark}
        <Field
          rich
          focusKey={focusKey}
          value={seg.text}
          placeholder={HINT}
          accessibilityLabel="Callout"
          autoCapitalize="sentences"
          style={[theme.content.body, styles.body]}
          onChangeText={(text) =>
            changeSegment(block.id, seg, (callout) => ({ ...callout, text }), 'typed')
          }
          onBackspaceEmpty={() => removeSegment(block.id, seg.id)}
        />
      </View>
    );
  }
  return (
    <TapToWrite
      a11y={a11y}
      role="note"
      label={seg.text ? `Note: ${visibleText(seg.text)}` : 'Empty callout'}
      style={card}
      onTap={() => startEdit(focusKey)}
    >
      {mark}
      <WritableText
        text={seg.text}
        empty={HINT}
        focusKey={focusKey}
        layout={styles.body}
        startEdit={startEdit}
      />
    </TapToWrite>
  );
}

const themed = makeStyles(({ content, colors, dark }) => ({
  card: {
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 12,
    borderRadius: 12,
    backgroundColor: dark ? mix(colors.background, CALLOUT.darkFrom, 0.18) : CALLOUT.light,
  },
  mark: {
    userSelect: 'none',
    ...content.body,
    ...content.bodyBold,
    color: dark ? CALLOUT.darkFrom : CALLOUT.mark,
  },
  body: { flex: 1 },
}));
