import { router } from 'expo-router';
import { Text, View } from 'react-native';
import { todayKey } from '@/model/time/dayKey';
import { useShare } from '@/people/useShare';
import { device } from '@/platform/device';
import type { SharedRow } from '@/sharing/sharedRows';
import { SHARE_PURPLE } from '@/sharing/shareLook';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Icon } from '@/ui/Icon';
import { openAmongPages } from '@/ui/openAmongPages';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';
import { showTab } from '@/ui/showTab';
import { useShareTone } from '@/ui/useShareTone';
import { SettingsHero } from './SettingsHero';
import { SignInRow } from './SignInRow';
import { useSharedRows } from './useSharingSummary';
import { useUser } from './useUser';

/** All that people share with the user, and the user with them. */
export function SharingScreen() {
  const configured = useShare((share) => share.configured);
  const user = useUser();
  return (
    <GroupedScreen title="Sharing">
      {user === null && <Introduction isReady={configured} />}
      {user && <Overview email={user.email} />}
    </GroupedScreen>
  );
}

function Introduction({ isReady }: { isReady: boolean }) {
  const theme = useTheme();
  const styles = themed(theme);
  const font = useUIFont();
  const { text, full } = useShareTone();
  return (
    <>
      <SettingsHero
        badge={<Icon fallback="people" size={40} color={text} />}
        tint={`${full}${theme.dark ? '40' : '1F'}`}
        title="Share lists and pages"
        line={isReady ? 'With the people you choose, live.' : 'Coming soon.'}
      >
        <View style={styles.point}>
          <Icon fallback="checkmark" size={18} color={text} />
          <Text style={[font('400', 15, 21), styles.words]}>
            Only what you share leaves {device.itself}, and only while it’s shared. Photos never do.
          </Text>
        </View>
      </SettingsHero>
      {isReady && (
        <Section footer="Vellumary works fully without an account: it’s only for sharing.">
          <SignInRow />
        </Section>
      )}
    </>
  );
}

function Overview({ email }: { email: string }) {
  const waiting = useShare(({ invites }) => invites.length);
  const { withMe, byMe } = useSharedRows();
  return (
    <>
      <View style={{ flexDirection: 'row', gap: 10, marginTop: 20 }}>
        <Count label="Shared with you" count={withMe.length} />
        <Count label="Shared by you" count={byMe.length} />
      </View>
      <Section>
        <Row
          label="Invites"
          detail={waiting > 0 ? 'Waiting for you to join' : 'Nothing waiting'}
          value={waiting > 0 ? String(waiting) : undefined}
          tile={{ fallback: 'email', color: SHARE_PURPLE }}
          onPress={() => router.push('/invites')}
        />
      </Section>
      <Shared
        title="Shared with you"
        rows={withMe}
        none="When someone shares a note or page with you, it shows up here and on Today."
      />
      <Shared
        title="Shared by you"
        rows={byMe}
        some="Only what you share goes to Vellumary’s server, and only while it’s shared. Photos are never stored there."
        none="To share, open a note’s ••• or a page’s options and tap Share with people."
      />
      <Section footer="Your name, sign-in and Delete Account are in Profile.">
        <Row label="Signed In As" value={email} onPress={() => router.push('/settings/profile')} />
      </Section>
    </>
  );
}

function Count({ label, count }: { label: string; count: number }) {
  const theme = useTheme();
  const styles = themed(theme);
  const font = useUIFont();
  const { text } = useShareTone();
  return (
    <View accessible role="img" aria-label={`${label}: ${count}`} style={styles.count}>
      <Text style={[font('700', 34, 41), { color: text }]}>{count}</Text>
      <Text style={[font('400', 15, 20), styles.words]}>{label}</Text>
    </View>
  );
}

type SharedProps = {
  title: string;
  rows: readonly SharedRow[];
  /** The footer below the rows. */
  some?: string;
  /** The footer when there are no rows. */
  none: string;
};

function Shared({ title, rows, some, none }: SharedProps) {
  const closeSheets = useCloseSheets();
  return (
    <Section title={title} footer={rows.length > 0 ? some : none}>
      {rows.length === 0 && <Row label="Nothing yet" />}
      {rows.map((row) => (
        <Row
          key={row.id}
          label={row.title}
          detail={row.detail}
          tile={{
            fallback: row.kind === 'page' ? 'document-text-outline' : 'checkbox',
            color: SHARE_PURPLE,
          }}
          accessibilityHint={`Opens the ${row.kind}`}
          onPress={() => closeSheets(() => show(row))}
        />
      ))}
    </Section>
  );
}

function show({ kind, id, dayKey }: SharedRow): void {
  const params = { date: dayKey ?? todayKey(), block: id };
  if (kind === 'page') openAmongPages(id);
  else if (params.date === todayKey()) showTab('/');
  else router.navigate({ pathname: '/(tabs)/(calendar)/day/[date]', params }, { withAnchor: true });
}

const themed = makeStyles(({ colors }) => ({
  point: { flexDirection: 'row', gap: 10, maxWidth: 420 },
  words: { flexShrink: 1, color: colors.text },
  count: { flex: 1, gap: 2, padding: 16, borderRadius: 22, backgroundColor: colors.cell },
}));
