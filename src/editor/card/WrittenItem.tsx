import { useWindowDimensions, View } from 'react-native';
import { focusKeys } from '@/model/focusKeys';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { useUI } from '@/ui/useUI';
import { useVoice } from '@/voice/say';
import { sillyPlaceholder } from '@/voice/voice';
import { DragGrip } from '../drag/DragGrip';
import type { DragGesture } from '../drag/types';
import { Field } from '../field/Field';
import { backspaceEmptyItem, changeItem, moveItem, returnInItem, toggleItem } from '../operations';
import { emptyItemText, type ListRowProps, listRow } from './listRow';
import { Marker } from './Marker';

/** Offered to assistive technology on each item. */
const MOVES = [
  { name: 'moveUp', label: 'Move item up' },
  { name: 'moveDown', label: 'Move item down' },
];

/** A list item while the note is written. */
export function WrittenItem({ drag, ...row }: ListRowProps & { drag: DragGesture | null }) {
  const { blockId, segId, kind, item, index } = row;
  const { content, colors } = useTheme();
  const { itemPlaceholders } = useVoice();
  const focusKey = focusKeys.item(item.id);
  const focused = useUI((ui) => ui.focusedKey === focusKey);
  const name = kind === 'checklist' ? 'Checklist item' : 'List item';
  const empty = emptyItemText(index);
  return (
    <View style={listRow.row}>
      <Marker
        kind={kind}
        index={index}
        item={item}
        focused={focused}
        onToggle={() => toggleItem(blockId, segId, item.id)}
      />
      <Field
        rich
        returnSubmits
        focusKey={focusKey}
        value={item.text}
        placeholder={index === 0 ? sillyPlaceholder(itemPlaceholders, item.id, empty) : empty}
        accessibilityLabel={`${name} ${index + 1}`}
        accessibilityActions={MOVES}
        onAccessibilityAction={({ nativeEvent }) => {
          const step = nativeEvent.actionName === 'moveUp' ? -1 : 1;
          moveItem(blockId, segId, index, index + step);
        }}
        autoCapitalize="sentences"
        style={[content.body, listRow.text, item.done && { color: colors.doneText }]}
        onChangeText={(text) => changeItem(blockId, segId, item.id, text.replaceAll('\n', ' '))}
        onReturn={() => returnInItem(blockId, segId, item.id)}
        onBackspaceEmpty={() => backspaceEmptyItem(blockId, segId, item.id)}
      />
      {drag && <Handle drag={drag} />}
    </View>
  );
}

function Handle({ drag }: { drag: DragGesture }) {
  const { colors } = useTheme();
  const { fontScale } = useWindowDimensions();
  return (
    <DragGrip handle gesture={drag}>
      <View
        style={{ height: 24 * fontScale, marginLeft: 10, justifyContent: 'center' }}
        aria-hidden
      >
        <Icon fallback="reorder-two" size={17} color={colors.checkDone} />
      </View>
    </DragGrip>
  );
}
