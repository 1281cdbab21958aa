import { Pressable } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { Icon, type Ionicon } from '@/ui/Icon';
import { removeSegment } from '../edits/operations';

type RemoveButtonProps = {
  blockId: string;
  segId: string;
  /** What it takes out of the note. */
  label: string;
  icon?: Ionicon;
};

/** For a segment that no Backspace reaches. */
export function RemoveButton({ blockId, segId, label, icon = 'close-circle' }: RemoveButtonProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={`Remove ${label}`}
      hitSlop={10}
      onPress={() => removeSegment(blockId, segId)}
    >
      <Icon fallback={icon} size={18} color={colors.secondary} />
    </Pressable>
  );
}
