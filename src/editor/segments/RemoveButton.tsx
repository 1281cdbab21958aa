import { useTheme } from '@/theme/useTheme';
import type { Ionicon } from '@/ui/Icon';
import { IconButton } from '@/ui/IconButton';
import { removeWithUndo } from '../edits/removeWithUndo';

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
    <IconButton
      label={`Remove ${label}`}
      icon={icon}
      size={18}
      color={colors.secondary}
      reach={10}
      radius={16}
      style={{ borderRadius: 9 }}
      onPress={() => removeWithUndo(blockId, segId)}
    />
  );
}
