import { changeSegment, removeSegment, writeBelow } from '@/editor/edits/segmentEdits';
import { Field } from '@/editor/field/Field';
import { HeadingLine } from '@/editor/reading/HeadingLine';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { inOneLine } from '@/editor/rows/rowWords';
import { focusKeys } from '@/model/notes/focusKeys';
import type { HeadingSegment } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

/** A line that heads what follows it on a page. */
export function HeadingView({ seg, editing, ...view }: SegmentViewProps<HeadingSegment>) {
  const { block, startEdit, a11y } = view;
  const styles = themed(useTheme());
  const isMain = seg.level === 1;
  const style = isMain ? styles.heading : styles.subheading;
  const focusKey = focusKeys.seg(seg.id);
  if (editing) {
    const name = isMain ? 'Heading' : 'Subheading';
    return (
      <Field
        returnSubmits
        focusKey={focusKey}
        value={seg.text}
        placeholder={name}
        accessibilityLabel={name}
        autoCapitalize="sentences"
        style={style}
        onChangeText={(typed) => {
          const text = inOneLine(typed);
          changeSegment(block.id, seg, (heading) => ({ ...heading, text }), 'typed');
        }}
        onReturn={() => writeBelow(block.id, seg.id)}
        onBackspaceEmpty={() => removeSegment(block.id, seg.id)}
      />
    );
  }
  if (!seg.text.trim()) return null;
  return (
    <HeadingLine
      text={seg.text}
      level={isMain ? 3 : 4}
      focusKey={focusKey}
      style={style}
      startEdit={startEdit}
      a11y={a11y}
    />
  );
}

const themed = makeStyles(({ brand, colors }) => {
  const style = { ...brand.largeTitle, color: colors.text };
  return {
    heading: { ...style, fontSize: 20, lineHeight: 26 },
    subheading: { ...style, fontSize: 18, lineHeight: 24 },
  };
});
