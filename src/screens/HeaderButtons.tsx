import { type Href, useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { Icon, type MaterialIcon } from '@/ui/Icon';
import { Bouncy } from '@/ui/motion/Bouncy';

/** Buttons at the top of each tab in a narrow window. A wide one has them in the sidebar. */
export function HeaderButtons() {
  return (
    <View style={styles.buttons}>
      <HeaderButton label="Search" icon="magnify" to="/search" />
      <HeaderButton label="Settings" icon="cog-outline" to="/settings" />
    </View>
  );
}

type HeaderButtonProps = { label: string; icon: MaterialIcon; to: Href };

function HeaderButton({ label, icon, to }: HeaderButtonProps) {
  const { colors } = useTheme();
  const router = useRouter();
  return (
    <Bouncy
      role="button"
      aria-label={label}
      scaleTo={0.86}
      hitSlop={4}
      ripple={{ color: colors.subtle, borderless: true, radius: 26 }}
      style={styles.button}
      onPress={() => router.push(to)}
    >
      <Icon md={icon} size={26} color={colors.text} />
    </Bouncy>
  );
}

const styles = StyleSheet.create({
  // The icons, and not what can be touched around them, end where the text does.
  buttons: { flexDirection: 'row', marginRight: -12 },
  button: circle(52),
});
