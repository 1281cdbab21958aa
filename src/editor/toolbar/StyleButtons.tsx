import { StyleSheet, View } from 'react-native';
import { own } from '@/model/own';
import type { InlineStyle } from '@/model/text/inlineMarks';
import { useNotes } from '@/state/useNotes';
import { useAccentInk, useTheme } from '@/theme/useTheme';
import { Icon, type MaterialIcon } from '@/ui/Icon';
import { saveOrRemove } from '../actions/saveOrRemove';
import { applyInline } from '../edits/applyInline';
import { BarButton, BarLetters } from './BarButton';

type StyleCommand = {
  readonly style: InlineStyle;
  readonly label: string;
  readonly icon: MaterialIcon;
};

const STYLES: readonly StyleCommand[] = [
  { style: 'bold', label: 'Bold', icon: 'format-bold' },
  { style: 'italic', label: 'Italic', icon: 'format-italic' },
  { style: 'strike', label: 'Strikethrough', icon: 'format-strikethrough-variant' },
  { style: 'code', label: 'Inline code', icon: 'code-tags' },
];

/** The inline styles, and keeping the note in Saved. */
export function StyleButtons({ blockId }: { blockId: string }) {
  const { colors } = useTheme();
  const accent = useAccentInk();
  const isSaved = useNotes((notes) => own(notes.data.blocks, blockId)?.saved ?? false);
  return (
    <>
      <BarButton label="Highlight" onPress={() => applyInline(blockId, 'highlight')}>
        <BarLetters text="ab" size={16} />
        <View style={styles.marker} />
      </BarButton>
      {STYLES.map(({ style, label, icon }) => (
        <BarButton key={style} label={label} onPress={() => applyInline(blockId, style)}>
          <Icon md={icon} size={20} color={colors.text} />
        </BarButton>
      ))}
      <BarButton
        label={isSaved ? 'Remove from Saved' : 'Save note'}
        selected={isSaved}
        onPress={() => saveOrRemove(blockId)}
      >
        <Icon
          fallback={isSaved ? 'bookmark' : 'bookmark-outline'}
          size={19}
          color={isSaved ? accent : colors.text}
        />
      </BarButton>
    </>
  );
}

const styles = StyleSheet.create({
  marker: { width: 20, height: 3, borderRadius: 1.5, backgroundColor: '#FDE68A' },
});
