import { Text, View } from 'react-native';
import { focusKeys } from '@/model/focusKeys';
import { visibleText } from '@/model/inlineMarks';
import type { Block } from '@/model/records';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { Field } from '../field/Field';
import { focusFirstContent } from '../operations';
import { writeTitle } from '../writeNote';
import type { CardAccess } from './segmentViewProps';
import { TapToWrite } from './TapToWrite';

type TitleRowProps = { block: Block; editing: boolean; onPress(): void; a11y: CardAccess };

export function TitleRow({ block, editing, onPress, a11y }: TitleRowProps) {
  const { content, colors } = useTheme();
  const style = [content.blockTitle, { color: colors.accentText }];
  if (!editing && !block.title.trim()) return null;
  return (
    <View style={{ marginBottom: SPACE.titleToContent }}>
      {editing ? (
        <Field
          returnSubmits
          focusKey={focusKeys.title(block.id)}
          value={block.title}
          placeholder={block.titlePlaceholder ?? 'Title'}
          accessibilityLabel="Note title"
          autoCapitalize="sentences"
          style={style}
          onChangeText={(title) => writeTitle(block.id, title.replaceAll('\n', ' '))}
          onReturn={() => focusFirstContent(block.id)}
        />
      ) : (
        <TapToWrite a11y={a11y} onTap={onPress}>
          <Text role="heading" style={style}>
            {visibleText(block.title)}
          </Text>
        </TapToWrite>
      )}
    </View>
  );
}
