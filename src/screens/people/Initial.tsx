import { Text } from 'react-native';
import { useShare } from '@/people/useShare';
import { profileInitial } from '@/sharing/profileInitial';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Icon } from '@/ui/Icon';

/** The first letter of the user's name or e-mail address, or an icon without either. */
export function Initial({ size }: { size: number }) {
  const { colors } = useTheme();
  const font = useUIFont();
  const name = useNotes(({ settings }) => settings.shareName);
  const email = useShare(({ user }) => user?.email ?? '');
  const letter = profileInitial(name, email);
  if (!letter) return <Icon fallback="person-outline" size={size} color={colors.accentSoftText} />;
  return (
    <Text
      allowFontScaling={false}
      style={[font('600', size, Math.round(size * 1.25)), { color: colors.accentSoftText }]}
    >
      {letter}
    </Text>
  );
}
