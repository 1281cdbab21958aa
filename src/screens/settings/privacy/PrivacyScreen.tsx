import { router } from 'expo-router';
import { Text, View } from 'react-native';
import { perRecord } from '@/model/perRecord';
import type { NoteData } from '@/model/records';
import { howMany } from '@/model/text/howMany';
import { useShare } from '@/people/useShare';
import { BUILD } from '@/platform/build';
import { device } from '@/platform/device';
import { privacyCounts } from '@/sharing/privacyCounts';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { openLink } from '@/ui/links/openLink';
import { Chevron } from '@/ui/sheet/Chevron';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useShareTone } from '@/ui/useShareTone';
import { askToStopSharing } from '../../people/askToStopSharing';
import { PlaceCard } from './PlaceCard';
import { WhatLeaves } from './WhatLeaves';

const countsOf = perRecord(privacyCounts);
const countLocked = perRecord(
  (pages: NoteData['pages']) => Object.values(pages).filter(({ locked }) => locked).length,
);

/** Says what stays on the phone, and what can leave it. */
export function PrivacyScreen() {
  const { colors } = useTheme();
  const shareTone = useShareTone();
  const font = useUIFont();
  const { notes, pages, photos, shared } = useNotes(({ data }) => countsOf(data));
  const isSynced = useNotes(({ settings }) => settings.syncProvider !== null);
  const isReady = useShare(({ configured }) => configured);
  const locked = useNotes(({ data }) => countLocked(data.pages));
  return (
    <GroupedScreen title="Privacy">
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: 20 }}>
        <PlaceCard
          icon="phone-portrait-outline"
          title={device.placeName}
          count={notes + pages}
          lines={[
            `${howMany(notes, 'note')} · ${howMany(pages, 'page')}`,
            isSynced
              ? 'Everything you write, and a copy in your own Google account.'
              : 'Everything you write. It stays here.',
          ]}
          tint={colors.accentText}
        />
        <PlaceCard
          icon="cloud-outline"
          title="Shared, on our server"
          count={shared}
          lines={[
            shared > 0
              ? 'Only what you share, only while it’s shared'
              : 'Nothing: you haven’t shared anything',
            isReady ? 'So the people you invite can see it' : 'Sharing is coming soon',
          ]}
          tint={shareTone.text}
        />
      </View>
      <Text
        style={[
          font('400', 13, 18),
          { marginTop: 12, marginHorizontal: 20, color: colors.secondary },
        ]}
      >
        Nothing is used for ads or for training AI. An account is only for sharing: your name and
        sign-in are in Profile.
      </Text>
      <WhatLeaves photos={photos} />
      <Section footer="Your account, name and sign-in live in Settings › Profile.">
        <Row label="Profile" right={<Chevron />} onPress={() => router.push('/settings/profile')} />
        {BUILD.website !== null && (
          <Row
            label="Privacy policy"
            right={<Chevron />}
            onPress={() => void openLink(`${BUILD.website}/privacy`)}
          />
        )}
        {shared > 0 && (
          <Row
            destructive
            label="Stop Sharing Everything"
            onPress={() => void askToStopSharing()}
          />
        )}
      </Section>
      <Section footer="Lock Vellumary (in Settings) asks before Vellumary opens. Unless you turn it off, it also hides note text outside the app: notifications and widgets show that Vellumary is locked instead. A page can be locked on its own, too.">
        <Row label="Locked pages" value={String(locked)} />
      </Section>
    </GroupedScreen>
  );
}
