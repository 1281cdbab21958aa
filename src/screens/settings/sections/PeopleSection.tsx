import { View } from 'react-native';
import { useShare } from '@/people/useShare';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { Section } from '@/ui/sheet/Section';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';
import { useIconScale } from '@/ui/sheet/useIconScale';
import { Initial } from '../../people/Initial';
import { useSharingSummary } from '../../people/useSharingSummary';
import { useUser } from '../../people/useUser';
import { LinkRow } from '../SettingRow';

/** The user, and those they share with. */
export function PeopleSection() {
  const { configured, invites } = useShare();
  const user = useUser();
  const name = useNotes(({ settings }) => settings.shareName.trim());
  const summary = useSharingSummary();
  const signedOutDetail = configured ? 'Your name and sign-in' : 'Your name, for sharing';
  return (
    <Section>
      <LinkRow
        to="/settings/profile"
        leading={<Badge />}
        label={name || (user ? 'Your Profile' : 'Profile')}
        detail={user?.email ?? signedOutDetail}
        accessibilityHint="Your name, sign in and sign out"
      />
      <LinkRow
        to="/settings/sharing"
        leading={<SettingsIcon kind="sharing" bump={invites.length} />}
        label="Sharing"
        detail={summary}
        accessibilityHint="Invites, and what’s shared with you and by you"
      />
    </Section>
  );
}

function Badge() {
  const { colors } = useTheme();
  const scale = useIconScale();
  const width = Math.round(48 * scale);
  return (
    <View
      aria-hidden
      style={{
        width,
        height: width,
        borderRadius: width / 2,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: colors.accentSoft,
      }}
    >
      <Initial size={Math.round(21 * scale)} />
    </View>
  );
}
