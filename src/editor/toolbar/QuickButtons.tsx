import { StyleSheet, View } from 'react-native';
import { useUI } from '@/state/useUI';
import { useAccentInk, useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { Icon } from '@/ui/Icon';
import { NoteMenu } from '../actions/NoteMenu';
import { addInsideBlock } from '../edits/addInsideBlock';
import { hasView } from '../segments/SegmentView';
import { BarButton, BarLetters } from './BarButton';
import { checklistOrLines } from './checklistOrLines';
import { TimelineGlyph } from './picker/glyphs';
import { closePicker, openPicker } from './picker/picker';
import { VoiceButton } from './voice/VoiceButton';

type QuickButtonsProps = { blockId: string; onPage: boolean };

/** The blocks used most, the note's menu and the way to all other blocks. */
export function QuickButtons({ blockId, onPage }: QuickButtonsProps) {
  const { colors } = useTheme();
  const accent = useAccentInk();
  return (
    <>
      {onPage && hasView('heading') && (
        <BarButton label="Add heading" onPress={() => addInsideBlock(blockId, 'heading')}>
          <BarLetters text="H" size={18} />
        </BarButton>
      )}
      <BarButton label="Add checklist" onPress={() => checklistOrLines(blockId)}>
        <Icon md="format-list-checks" size={22} color={accent} />
      </BarButton>
      {onPage && hasView('table') && (
        <BarButton label="Add table" onPress={() => addInsideBlock(blockId, 'table')}>
          <Icon md="table" size={20} color={colors.text} />
        </BarButton>
      )}
      {!onPage && (
        <BarButton label="Add timeline" onPress={() => addInsideBlock(blockId, 'timeline')}>
          <TimelineGlyph color={colors.text} dots={accent} />
        </BarButton>
      )}
      <VoiceButton />
      {!onPage && (
        <NoteMenu blockId={blockId}>
          <View style={[styles.circle, { backgroundColor: colors.subtle }]}>
            <Icon fallback="ellipsis-horizontal" size={18} color={colors.text} />
          </View>
        </NoteMenu>
      )}
      <PickerButton />
    </>
  );
}

function PickerButton() {
  const { colors } = useTheme();
  const isOpen = useUI((ui) => ui.picker !== null);
  return (
    <BarButton
      label={isOpen ? 'Close blocks' : 'More blocks'}
      expanded={isOpen}
      onPress={isOpen ? closePicker : openPicker}
    >
      <View style={[styles.plus, isOpen && { backgroundColor: colors.text }]}>
        <Icon fallback="add" size={24} color={isOpen ? colors.background : colors.text} />
      </View>
    </BarButton>
  );
}

const styles = StyleSheet.create({
  circle: circle(32),
  plus: circle(36),
});
