import { useRouter } from 'expo-router';
import { doneEditing } from '@/editor/edits/editSession';
import { useTheme } from '@/theme/useTheme';
import { IconButton } from '@/ui/IconButton';

/** Everything that can be set on the page or done with it is behind this. */
export function PageOptionsButton({ pageId }: { pageId: string }) {
  const { colors } = useTheme();
  const router = useRouter();
  return (
    <IconButton
      label="Page options"
      icon="options-outline"
      size={24}
      color={colors.text}
      reach={4}
      radius={22}
      style={{ padding: 10, borderRadius: 22 }}
      onPress={() => {
        doneEditing();
        router.push({ pathname: '/page-options', params: { id: pageId } });
      }}
    />
  );
}
