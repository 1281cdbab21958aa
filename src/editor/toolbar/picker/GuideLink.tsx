import { useRouter } from 'expo-router';
import { Pressable, Text } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';

/** The way to the guide that tells what each block is. The note stays open meanwhile. */
export function GuideLink({ onPage }: { onPage: boolean }) {
  const theme = useTheme();
  const styles = themed(theme);
  const router = useRouter();
  return (
    <Pressable
      role="button"
      aria-label="What do these blocks do?"
      hitSlop={12}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
      onPress={() =>
        router.push({ pathname: '/blocks-guide', params: { page: onPage ? '1' : '0' } })
      }
    >
      <Icon fallback="help-circle-outline" size={16} color={theme.colors.accentText} />
      <Text style={styles.text}>What do these do?</Text>
    </Pressable>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  link: { flexDirection: 'row', alignItems: 'center', gap: 4, marginBottom: 8, borderRadius: 8 },
  pressed: { opacity: 0.6 },
  text: { ...brand.address, color: colors.accentText },
}));
