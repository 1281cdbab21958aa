import { Text, View } from 'react-native';
import { unlockPage } from '@/surfaces/pageLock/pageLock';
import { usePageUnlocks } from '@/surfaces/pageLock/usePageUnlocks';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { SheetButton } from '@/ui/sheet/SheetButton';

/** Stands in the place of a locked page until the phone's owner opens it. */
export function LockedPage({ pageId }: { pageId: string }) {
  const theme = useTheme();
  const styles = themed(theme);
  const asking = usePageUnlocks((unlocks) => unlocks.asking);
  const failed = usePageUnlocks((unlocks) => unlocks.failed);
  return (
    <View role="main" style={styles.cover}>
      <Icon fallback="lock-closed" size={36} color={theme.colors.secondary} />
      <Text role="heading" style={styles.title}>
        This page is locked
      </Text>
      <SheetButton
        filled
        label={asking ? 'Unlocking…' : 'Unlock'}
        busy={asking}
        // Stays enabled while the phone asks: if that dialog is lost, the page must not stay shut.
        disabled={false}
        onPress={() => void unlockPage(pageId)}
      />
      <Text role="status" style={styles.failed}>
        {failed && !asking ? 'Didn’t unlock. Tap to try again.' : ''}
      </Text>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  cover: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 24,
    backgroundColor: colors.background,
  },
  title: { ...brand.searchTitle, fontSize: 18, lineHeight: 25, color: colors.text },
  failed: { ...brand.secondary, minHeight: 20, textAlign: 'center', color: colors.secondary },
}));
