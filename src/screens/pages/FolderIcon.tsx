import { Text } from 'react-native';
import { folderLook } from '@/model/pages/folders';
import { pageColorChoice } from '@/model/pages/pageColors';
import { useNotes } from '@/state/useNotes';
import { useAccentInk, useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { useIconScale } from '@/ui/sheet/useIconScale';

/** A folder's icon: the user's emoji, or a folder in their colour. */
export function FolderIcon({ name, size }: { name: string; size?: number }) {
  const accent = useAccentInk();
  const { colors } = useTheme();
  const scale = useIconScale();
  const look = useNotes(({ settings }) => folderLook(settings.folderLooks, name));
  const side = size ?? Math.round(20 * scale);
  if (look.emoji) {
    return (
      <Text
        aria-hidden
        importantForAccessibility="no-hide-descendants"
        allowFontScaling={false}
        style={{ fontSize: side, lineHeight: side * 1.25, color: colors.text }}
      >
        {look.emoji}
      </Text>
    );
  }
  return <Icon fallback="folder" size={side} color={pageColorChoice(look)?.hex ?? accent} />;
}
