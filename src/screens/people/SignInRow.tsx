import { useRouter } from 'expo-router';
import { useTheme } from '@/theme/useTheme';
import { Row } from '@/ui/sheet/Row';

/** Leads from the settings to where people sign in. */
export function SignInRow() {
  const { colors } = useTheme();
  const router = useRouter();
  return (
    <Row
      label="Sign In"
      labelStyle={{ color: colors.accentText }}
      onPress={() => router.push('/invites')}
    />
  );
}
