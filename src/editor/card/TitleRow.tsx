import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DoneStrike } from '@/brand/DoneStrike';
import { Sticker } from '@/brand/Sticker';
import { focusKeys } from '@/model/focusKeys';
import { visibleText } from '@/model/inlineMarks';
import { blockAllDone } from '@/model/noteOperations';
import type { Block } from '@/model/records';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { useTurnedOn } from '@/ui/useTurnedOn';
import { Field } from '../field/Field';
import { focusFirstContent } from '../operations';
import { inOneLine } from '../rows/rowWords';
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
  const wasJustSaved = useTurnedOn(isSaved);
  useAllDoneCheer(block);

  if (!editing && !hasTitle && !isSaved) return null;
  return (
    <View style={{ marginBottom: SPACE.titleToContent, minHeight: 18 }}>
      <View style={isSaved && { paddingRight: STICKER_ROOM }}>
        {editing && (
          <TitleField id={block.id} title={block.title} hint={block.titlePlaceholder ?? 'Title'} />
        )}
        {!editing && hasTitle && <ReadTitle block={block} onPress={onPress} a11y={a11y} />}
      </View>
      {isSaved && (
        <Sticker label="SAVED" icon="bookmark" pop={wasJustSaved} style={styles.sticker} />
      )}
    </View>
  );
}

type TitleFieldProps = { id: string; title: string; hint: string };

const TitleField = memo(function TitleField({ id, title, hint }: TitleFieldProps) {
  const { content, colors } = useTheme();
  return (
    <Field
      returnSubmits
      focusKey={focusKeys.title(id)}
      value={title}
      placeholder={hint}
      accessibilityLabel="Note title"
      autoCapitalize="sentences"
      style={[content.blockTitle, { color: colors.accentText }]}
      onChangeText={(text) => writeTitle(id, inOneLine(text))}
      onReturn={() => focusFirstContent(id)}
    />
  );
});

function ReadTitle({ block, onPress, a11y }: Pick<TitleRowProps, 'block' | 'onPress' | 'a11y'>) {
  const { content, colors } = useTheme();
  const title = visibleText(block.title);
  const isDone = blockAllDone(block);
  return (
    <TapToWrite a11y={a11y} onTap={onPress}>
      <Text
        {...BELOW_THE_DAY}
        role="heading"
        aria-label={isDone ? `${title}, all done` : undefined}
        style={[content.blockTitle, { color: isDone ? colors.doneText : colors.accentText }]}
      >
        {title}
      </Text>
      <DoneStrike done={isDone} style={content.blockTitle}>
        {title}
      </DoneStrike>
    </TapToWrite>
  );
}

/** The browser's headings have levels, and the first is that of the day or page. */
const BELOW_THE_DAY = { 'aria-level': 2 };

const styles = StyleSheet.create({ sticker: { position: 'absolute', top: -8, right: -4 } });
