import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useShare } from '@/people/useShare';
import { withPeople } from '@/people/withPeople';
import { hiddenAppleEmail } from '@/sharing/addresses';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';
import { TextRow } from '@/ui/sheet/TextRow';
import { useOnUnmountOrClose } from '@/ui/timing/useOnUnmountOrClose';
import { LinkRow } from '../settings/SettingRow';
import { useCopy } from '../sheets/useCopy';
import { askToDeleteAccount } from './askToDeleteAccount';
import { Initial } from './Initial';
import { SettingsHero } from './SettingsHero';
import { SignInRow } from './SignInRow';
import { NAME_FIELD, saveShareName } from './shareName';
import { useSharingSummary } from './useSharingSummary';
import { useUser } from './useUser';

const COPIED_MS = 2500;

/** The name and account that others see when the user shares something. */
export function ProfileScreen() {
  const { colors } = useTheme();
  const configured = useShare((share) => share.configured);
  const user = useUser();
  const name = useNotes(({ settings }) => settings.shareName.trim());
  return (
    <GroupedScreen title="Profile">
      <SettingsHero
        badge={<Initial size={38} />}
        tint={colors.accentSoft}
        title={name || 'Your Profile'}
        line={user?.email ?? 'Vellumary works fully without an account. It’s only for sharing.'}
      />
      <You email={user?.email ?? null} />
      {user && <Account />}
      {configured && user === null && (
        <Section footer="Sign in to share notes and pages, or to join what someone shared with you.">
          <SignInRow />
        </Section>
      )}
      {!configured && (
        <Section footer="Sharing notes and pages with people is coming soon. Nothing here is needed until then.">
          <Row label="Account" value="Not needed" />
        </Section>
      )}
    </GroupedScreen>
  );
}

function You({ email }: { email: string | null }) {
  const { colors } = useTheme();
  const { copied, copy } = useCopy(null, COPIED_MS);
  const isHidden = email !== null && hiddenAppleEmail(email);
  return (
    <Section
      title="You"
      footer={
        isHidden
          ? 'You signed in with Hide My Email, so people need to invite the address above to share with you, not your usual one. Copy it and send it to them.'
          : 'Your name is what people see when you share with them.'
      }
    >
      <NameRow />
      {email !== null && (
        <Row
          leading={<SettingsIcon kind="mail" />}
          leadingWidth={30}
          label="Email"
          value={isHidden ? 'Hidden by Apple' : email}
        />
      )}
      {isHidden && (
        <Row
          label={copied ? 'Copied' : 'Copy Address'}
          labelStyle={{ color: colors.accentText }}
          onPress={() => void copy(email)}
        />
      )}
    </Section>
  );
}

function NameRow() {
  const { colors } = useTheme();
  const font = useUIFont();
  const saved = useNotes(({ settings }) => settings.shareName);
  // Until the user types, the field follows the saved name: signing in may bring it from the server.
  const [typed, setTyped] = useState<string | null>(null);
  const save = () => {
    if (typed !== null && typed.trim() !== saved) saveShareName(typed);
  };
  // Going back right after typing causes no blur.
  useOnUnmountOrClose(save);
  return (
    <View style={styles.name}>
      <SettingsIcon kind="person" />
      <Text aria-hidden style={[font('400', 17), { color: colors.text }]}>
        Name
      </Text>
      <TextRow
        {...NAME_FIELD}
        value={typed ?? saved}
        style={styles.field}
        onChangeText={setTyped}
        onBlur={save}
      />
    </View>
  );
}

function Account() {
  const summary = useSharingSummary();
  const isLeaving = useRef(false);
  const signOut = async () => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    const people = await withPeople().catch(() => null);
    await people?.signOut();
    isLeaving.current = false;
  };
  return (
    <>
      <Section>
        <LinkRow icon="sharing" to="/settings/sharing" label="Sharing" detail={summary} />
      </Section>
      <Section
        title="Account"
        footer="Signing out keeps every note here. Shared ones stop updating until you sign in again."
      >
        <Row
          leading={<SettingsIcon kind="signout" />}
          leadingWidth={30}
          label="Sign Out"
          onPress={() => void signOut()}
        />
        <Row
          destructive
          leading={<SettingsIcon kind="trash" />}
          leadingWidth={30}
          label="Delete Account"
          detail="Removes your sign-in and everything on our server"
          onPress={() => void askToDeleteAccount()}
        />
      </Section>
    </>
  );
}

const styles = StyleSheet.create({
  name: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 20 },
  field: { flex: 1, minWidth: 0, paddingLeft: 0, textAlign: 'right' },
});
