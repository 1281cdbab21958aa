import { Text, View } from 'react-native';
import { focusKeys } from '@/model/focusKeys';
import { visibleText } from '@/model/inlineMarks';
import { blockAllDone } from '@/model/noteOperations';
import type { Block } from '@/model/records';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { Field } from '../field/Field';
import { focusFirstContent } from '../operations';
import { writeTitle } from '../writeNote';
import type { CardAccess } from './segmentViewProps';
import { STICKER_ROOM } from './stickerRoom';
import { TapToWrite } from './TapToWrite';
import { useAllDoneCheer } from './useAllDoneCheer';

type TitleRowProps = {
  block: Block;
  /** Whether a saved note wears its sticker here. */
  sticker: boolean;
  editing: boolean;
  onPress(): void;
  a11y: CardAccess;
};

export function TitleRow({ block, sticker, editing, onPress, a11y }: TitleRowProps) {
  const hasTitle = block.title.trim() !== '';
  const isSaved = sticker && block.saved;
  useAllDoneCheer(block);

  if (!editing && !hasTitle && !isSaved) return null;
  return (
    <View style={{ marginBottom: SPACE.titleToContent, minHeight: 18 }}>
      <View style={isSaved && { paddingRight: STICKER_ROOM }}>
        {editing && <TitleField block={block} />}
        {!editing && hasTitle && <ReadTitle block={block} onPress={onPress} a11y={a11y} />}
      </View>
    </View>
  );
}

function TitleField({ block }: { block: Block }) {
  const { content, colors } = useTheme();
  return (
    <Field
      returnSubmits
      focusKey={focusKeys.title(block.id)}
      value={block.title}
      placeholder={block.titlePlaceholder ?? 'Title'}
      accessibilityLabel="Note title"
      autoCapitalize="sentences"
      style={[content.blockTitle, { color: colors.accentText }]}
      onChangeText={(title) => writeTitle(block.id, title.replaceAll('\n', ' '))}
      onReturn={() => focusFirstContent(block.id)}
    />
  );
}

function ReadTitle({ block, onPress, a11y }: Pick<TitleRowProps, 'block' | 'onPress' | 'a11y'>) {
  const { content, colors } = useTheme();
  const title = visibleText(block.title);
  const isDone = blockAllDone(block);
  return (
    <TapToWrite a11y={a11y} onTap={onPress}>
      <Text
        role="heading"
        aria-label={isDone ? `${title}, all done` : undefined}
        style={[
          content.blockTitle,
          { color: isDone ? colors.doneText : colors.accentText },
          isDone && { textDecorationLine: 'line-through' },
        ]}
      >
        {title}
      </Text>
    </TapToWrite>
  );
}
