import { Text } from 'react-native';
import { changeText } from '@/editor/edits/changeText';
import { backspaceEmptyText } from '@/editor/edits/segmentEdits';
import { Field } from '@/editor/field/Field';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { TapToWrite } from '@/editor/reading/TapToWrite';
import { WritableText } from '@/editor/reading/WritableText';
import { focusKeys } from '@/model/notes/focusKeys';
import { blockAllDone } from '@/model/notes/writtenItems';
import type { TextSegment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { useTheme } from '@/theme/useTheme';

export function TextSegmentView({ editing, ...view }: SegmentViewProps<TextSegment>) {
  if (editing) return <TextField {...view} />;
  if (view.seg.text.trim()) return <ReadText {...view} />;
  const { pageId, segments } = view.block;
  return pageId && segments.length === 1 ? <WritePrompt {...view} /> : null;
}

type ViewProps = Omit<SegmentViewProps<TextSegment>, 'editing'>;

function TextField({ block, seg }: ViewProps) {
  const { content } = useTheme();
  return (
    <Field
      rich
      focusKey={focusKeys.seg(seg.id)}
      value={seg.text}
      placeholder="Start typing…"
      accessibilityLabel="Note text"
      autoCapitalize="sentences"
      style={content.body}
      onChangeText={(text) => changeText(block.id, seg.id, text)}
      onBackspaceEmpty={() => backspaceEmptyText(block.id, seg.id)}
    />
  );
}

function ReadText({ block, seg, ...tapped }: ViewProps) {
  const { colors } = useTheme();
  return (
    <WritableText
      {...tapped}
      text={seg.text}
      focusKey={focusKeys.seg(seg.id)}
      style={blockAllDone(block) && { color: colors.doneText }}
    />
  );
}

/** Shown for an empty section of a page, which would otherwise leave nothing to tap. */
function WritePrompt({ block, seg, startEdit, a11y }: ViewProps) {
  const { content, colors } = useTheme();
  const section = visibleText(block.title) || 'this section';
  return (
    <TapToWrite
      a11y={a11y}
      role="button"
      label={`Write in ${section}`}
      onTap={() => startEdit(focusKeys.seg(seg.id))}
    >
      <Text style={[content.body, { color: colors.endLine }]}>Tap to write…</Text>
    </TapToWrite>
  );
}
