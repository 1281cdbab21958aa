import { Stack, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { sharedTitle } from '@/model/notes/shareText';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { Millis } from '@/model/records';
import type { Invite } from '@/people/createShareState';
import { useShare } from '@/people/useShare';
import { withPeople } from '@/people/withPeople';
import { after } from '@/platform/clock';
import { device } from '@/platform/device';
import { useUI } from '@/state/useUI';
import { UIFontContext } from '@/theme/useUIFont';
import { ask, tell } from '@/ui/dialog/dialog';
import { notificationAsync } from '@/ui/haptics';
import { openAmongPages } from '@/ui/openAmongPages';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { doneHeaderOptions } from '@/ui/sheet/headerButtons';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';
import { ActionRow } from './ActionRow';
import { FramedCard } from './FramedCard';
import { Lede } from './Lede';
import { LoadingRow } from './LoadingRow';
import { reportShare } from './reportShare';
import { ShareSignIn } from './ShareSignIn';
import { reasonOf } from './useTask';
import { useUser } from './useUser';

/** What others want to share with the user. */
export function Invites() {
  return (
    <UIFontContext value="system">
      <Stack.Screen options={{ ...doneHeaderOptions(), title: 'Shared with you' }} />
      <GroupedScreen>
        <Content />
      </GroupedScreen>
    </UIFontContext>
  );
}

function Content() {
  const configured = useShare((share) => share.configured);
  const user = useUser();
  if (!configured) return <Lede text="Sharing with people is coming soon." />;
  if (user === undefined) return null;
  if (!user) return <ShareSignIn lede="Sign in to see what’s shared with you" />;
  return <Invitations key={user.id} email={user.email} />;
}

function Invitations({ email }: { email: string }) {
  const invites = useShare((share) => share.invites);
  const isLoading = useLoading();
  const [joining, setJoining] = useState<string | null>(null);
  if (invites.length === 0) {
    return (
      <Section
        footer={`Signed in as ${email}. When someone shares a note or page with this email, it shows up here.`}
      >
        {isLoading ? <LoadingRow /> : <Row label="Nothing waiting" />}
      </Section>
    );
  }
  return invites.map((invite) => (
    <Invitation key={invite.itemId} invite={invite} joining={joining} setJoining={setJoining} />
  ));
}

/** How long "Loading…" shows. Without a network, the request goes on waiting for one. */
const PATIENCE_MS: Millis = 5000;

/** Loads the invites from the server, and returns whether an answer may still come soon. */
function useLoading(): boolean {
  const [isLoading, setLoading] = useState(true);
  useEffect(() => {
    const end = () => setLoading(false);
    const load = async () => (await withPeople()).loadInvites();
    load().then(end, end);
    return after(PATIENCE_MS, end);
  }, []);
  return isLoading;
}

type InvitationProps = {
  invite: Invite;
  /** The invite that is being accepted. Others wait until that is done. */
  joining: string | null;
  setJoining: (itemId: string | null) => void;
};

function Invitation({ invite, joining, setJoining }: InvitationProps) {
  const router = useRouter();
  const closeSheets = useCloseSheets();
  const { itemId, kind, from, role } = invite;
  const noun = kind === 'page' ? 'Page' : 'Note';
  const title = sharedTitle(invite.title) || (kind === 'page' ? UNTITLED_PAGE : 'A note');

  const join = async () => {
    if (joining) return;
    setJoining(itemId);
    try {
      const id = await (await withPeople()).acceptInvite(invite);
      void notificationAsync(id ? 'success' : 'warning');
      if (id && kind === 'page') closeSheets(() => openAmongPages(id));
      else router.back();
      // Behind this screen may be the settings, where nothing shows that the note has come.
      if (id && kind === 'note') sayWhere(title);
      if (!id) void tell('You’ve joined', `The ${kind} isn’t here yet. It comes by itself.`);
    } catch (error) {
      void tell('Couldn’t join', reasonOf(error));
    }
    setJoining(null);
  };

  return (
    <>
      <FramedCard
        kicker={`A ${kind} from ${from}`}
        title={title}
        line={`You can ${role === 'edit' ? 'edit' : 'read'} it · it updates live`}
      />
      <Section
        footer={`Joining brings it ${device.hasHomeScreen ? 'to this phone' : 'here'}. You can leave any time; your copy stays.`}
      >
        <ActionRow
          label={`Join ${noun}`}
          busyLabel="Joining…"
          busy={joining === itemId}
          onPress={() => void join()}
        />
        <Row label="Decline" onPress={() => void decline(invite)} />
      </Section>
      <Section
        footer={`Block stops invites from ${from}. Report sends us which invite it was, never what’s in it.`}
      >
        <Row destructive label={`Block ${from}`} onPress={() => void block(invite)} />
        <Row label="Report" onPress={() => void reportShare(itemId, kind)} />
      </Section>
    </>
  );
}

function sayWhere(title: string): void {
  const message = `“${title}” is on Today now.`;
  useUI.getState().showToast({ kind: 'info', message, durationMs: 3000 });
}

async function decline(invite: Invite): Promise<void> {
  try {
    await (await withPeople()).declineInvite(invite);
  } catch (error) {
    await tell('Couldn’t decline', reasonOf(error));
  }
}

async function block(invite: Invite): Promise<void> {
  const answer = await ask(
    `Block ${invite.from}?`,
    'Their invites stop reaching you. This one is declined.',
    [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'Block', kind: 'destructive' },
    ],
  );
  if (answer !== 'Block') return;
  try {
    await (await withPeople()).blockSharer({ invite });
  } catch (error) {
    await tell('Couldn’t block', reasonOf(error));
  }
}
