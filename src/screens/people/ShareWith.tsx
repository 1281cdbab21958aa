import { Stack, useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { useShare } from '@/people/useShare';
import { device } from '@/platform/device';
import { boundElsewhere } from '@/sharing/sharedItems';
import { pageRefOf, type Shareable, type ShareKind } from '@/sharing/shareInfo';
import { firstName } from '@/sharing/shareLook';
import { useNotes } from '@/state/useNotes';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { UIFontContext } from '@/theme/useUIFont';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { doneHeaderOptions } from '@/ui/sheet/headerButtons';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { EndShare } from './EndShare';
import { FramedCard } from './FramedCard';
import { InvitePeople } from './InvitePeople';
import { Lede } from './Lede';
import { Members } from './Members';
import { ShareSignIn } from './ShareSignIn';
import { useItemTitle, useShareOf } from './useShareOf';
import { useUser } from './useUser';
import { YourName } from './YourName';

/** Who has a note or page, and what they may do with it. */
export function ShareWith() {
  const { kind: asked, id } = useLocalSearchParams<{ kind: ShareKind; id: string }>();
  // The parameter comes from the address, where it can be anything.
  const kind = asked === 'page' ? 'page' : 'note';
  return (
    <UIFontContext value="system">
      <Stack.Screen options={{ ...doneHeaderOptions(), title: 'Share with people' }} />
      <PageSheet about={pageRefOf({ kind, localId: id })}>
        <GroupedScreen>
          <Content kind={kind} localId={id} />
        </GroupedScreen>
      </PageSheet>
    </UIFontContext>
  );
}

function Content(item: Shareable) {
  const configured = useShare((share) => share.configured);
  const user = useUser();
  const isExplained = useNotes(({ settings }) => settings.shareExplained);
  const share = useShareOf(item);
  const [name, setName] = useState('');
  if (!configured) return <SendCopy {...item} />;
  if (user === undefined) return null;
  if (!user) {
    const lede = share ? `Sign in to update this ${item.kind}` : `Share this ${item.kind}`;
    return <ShareSignIn lede={lede} />;
  }
  if (share && boundElsewhere(share, user.id))
    return <FromElsewhere {...item} email={user.email} />;
  if (!isExplained && !share) return <BeforeYouShare {...item} />;
  return (
    <>
      <ItemCard {...item} />
      {(!share || share.mine) && <YourName name={name} onChange={setName} />}
      <Members {...item} />
      {(!share || share.mine) && <InvitePeople item={item} name={name} />}
      <EndShare {...item} />
    </>
  );
}

function ItemCard(item: Shareable) {
  const share = useShareOf(item);
  const owner = firstName(share?.from ?? '') || 'a friend';
  const kicker = share ? (share.mine ? 'Shared' : `Shared by ${owner}`) : 'Not shared yet';
  return <FramedCard kicker={kicker} title={useItemTitle(item)} />;
}

/** The server shows a share only to the accounts of its members. */
function FromElsewhere({ email, ...item }: Shareable & { email: string }) {
  const share = useShareOf(item);
  const invite = share?.mine
    ? 'to invite this address and go on with it'
    : `ask ${firstName(share?.from ?? '') || 'its owner'} to invite this address`;
  return (
    <>
      <ItemCard {...item} />
      <Lede
        text="Shared from a different account"
        line={`You’re signed in as ${email}. Sign in with the other account to stay in step with the others, or ${invite}.`}
      />
    </>
  );
}

function SendCopy({ kind, localId: id }: Shareable) {
  const router = useRouter();
  const pathname = kind === 'page' ? '/send-copy' : '/share-card';
  return (
    <>
      <Lede
        text="Sharing with people is coming soon."
        line="Live shared notes and pages are nearly ready. For now you can send a copy."
      />
      <Section>
        <Row label="Send a Copy" onPress={() => router.replace({ pathname, params: { id } })} />
      </Section>
    </>
  );
}

function BeforeYouShare({ kind }: Shareable) {
  const confirm = () => useNotes.getState().updateSettings({ shareExplained: true });
  return (
    <>
      <Lede text="Before you share" />
      <Section footer={`You can stop sharing any time. Your copy always stays ${device.place}.`}>
        <Row
          label={`Only this ${kind} goes to Vellumary’s server`}
          detail="And only while it’s shared"
        />
        <Row
          label={`Everything else stays ${device.place}`}
          detail="Your other notes, pages and settings"
        />
        <Row
          label="Only people you invite can see it"
          detail="No public links. Nothing used for ads or training."
        />
      </Section>
      <Section>
        <Row label="Got It" onPress={confirm} />
      </Section>
    </>
  );
}
