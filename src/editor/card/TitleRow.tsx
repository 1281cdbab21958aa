import { memo } from 'react';
import { Text, View } from 'react-native';
import { DoneStrike } from '@/brand/strike/DoneStrike';
import { focusKeys } from '@/model/notes/focusKeys';
import { blockAllDone } from '@/model/notes/writtenItems';
import type { Block } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { faceFromRight } from '@/theme/faceFromRight';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { useTurnedOn } from '@/ui/motion/useTurnedOn';
import { focusFirstContent } from '../edits/segmentEdits';
import { writeTitle } from '../edits/writeNote';
import { Field } from '../field/Field';
import { useTapOffset } from '../field/useTapOffset';
import { SoughtText } from '../reading/Sought';
import type { CardAccess } from '../reading/segmentViewProps';
import { sideOf } from '../reading/sideOf';
import { TapToWrite } from '../reading/TapToWrite';
import { mirrored } from '../rows/mirrored';
import { FROM_LEFT_SIDE, type Sided } from '../rows/rowSides';
import { inOneLine } from '../rows/rowWords';
import { CornerSticker } from './CornerSticker';
import { leavesNothingToTap } from './leavesNothingToTap';
import { BESIDE_STICKER } from './stickerRoom';

type TitleRowProps = {
  block: Block;
  side?: Sided;
  /** Whether a saved note wears its sticker here. */
  sticker: boolean;
  editing: boolean;
  /** Called with the character that was tapped, if it is known. */
  onPress(offset?: number): void;
  a11y: CardAccess;
};

export function TitleRow({
  block,
  side = FROM_LEFT_SIDE,
  sticker,
  editing,
  onPress,
  a11y,
}: TitleRowProps) {
  const hasTitle = block.title.trim() !== '';
  const isSaved = sticker && block.saved;
  const wasJustSaved = useTurnedOn(isSaved);

  const hint = block.titlePlaceholder ?? 'Title';
  const asksForTitle = !hasTitle && leavesNothingToTap(block);
  if (!editing && !hasTitle && !isSaved && !asksForTitle) return null;
  return (
    <View style={{ marginBottom: SPACE.titleToContent, minHeight: 18 }}>
      <View style={isSaved && mirrored(BESIDE_STICKER, side)}>
        {editing && <TitleField id={block.id} title={block.title} hint={hint} />}
        {!editing && hasTitle && <ReadTitle block={block} onPress={onPress} a11y={a11y} />}
        {!editing && asksForTitle && <TitlePrompt hint={hint} onPress={onPress} a11y={a11y} />}
      </View>
      <CornerSticker blockId={block.id} isSaved={isSaved} wasJustSaved={wasJustSaved} side={side} />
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
  const { onTextLayout, offsetOf } = useTapOffset();
  const isDone = blockAllDone(block);
  const color = isDone ? colors.doneText : colors.accentText;
  const style = [content.blockTitle, sideOf(title), faceFromRight(title, content.blockTitle)];
  return (
    <TapToWrite
      a11y={a11y}
      role="heading"
      label={isDone ? `${title}, all done` : undefined}
      onTap={(tap) => onPress(offsetOf(tap))}
    >
      <SoughtText text={title} style={[style, { color }]} onTextLayout={onTextLayout} />
      <DoneStrike done={isDone} style={style}>
        {title}
      </DoneStrike>
    </TapToWrite>
  );
}

type TitlePromptProps = Pick<TitleRowProps, 'onPress' | 'a11y'> & { hint: string };

/**
 * Stands for a missing title in a note that holds only a link, say, where nothing else can be
 * tapped to write.
 */
function TitlePrompt({ hint, onPress, a11y }: TitlePromptProps) {
  const { content, colors } = useTheme();
  return (
    <TapToWrite a11y={a11y} role="button" label="Write in this note" onTap={() => onPress()}>
      <Text style={[content.blockTitle, { color: colors.secondary }]}>{hint}</Text>
    </TapToWrite>
  );
}
