import { useState } from 'react';
import { scheduleOf } from '@/model/notes/schedules';
import { own } from '@/model/own';
import type { ShareMember } from '@/people/createMembers';
import { useShare } from '@/people/useShare';
import { withPeople } from '@/people/withPeople';
import { BUILD } from '@/platform/build';
import { INVITES_LINK } from '@/platform/links';
import type { Permit } from '@/platform/permit';
import { shareText } from '@/platform/shareText';
import { plainAddress, validEmail } from '@/sharing/addresses';
import { pageRefOf, type Shareable } from '@/sharing/shareInfo';
import { firstName } from '@/sharing/shareLook';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { askPermit } from '@/surfaces/pageLock/askPermit';
import { copyOrTell } from '@/ui/copyOrTell';
import { ask } from '@/ui/dialog/dialog';
import { notificationAsync } from '@/ui/haptics';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { TextRow } from '@/ui/sheet/TextRow';
import { ActionRow } from './ActionRow';
import { EMAIL_FIELD } from './emailField';
import { saveShareName } from './shareName';
import { useItemTitle } from './useShareOf';
import { useTask } from './useTask';

type InvitePeopleProps = {
  item: Shareable;
  /** The name in the field above, which may not be saved yet. */
  name: string;
};

/** Asks people to join a note or page. */
export function InvitePeople({ item, name }: InvitePeopleProps) {
  const { kind } = item;
  const title = useItemTitle(item);
  const repeats = useNotes(
    ({ data, settings }) =>
      kind === 'note' && scheduleOf(settings, own(data.blocks, item.localId)) !== undefined,
  );
  const ownEmail = useShare(({ user }) => user?.email ?? '');
  const [email, setEmail] = useState('');
  const [role, setRole] = useState<ShareMember['role']>('edit');
  const { busy, message, say, run } = useTask();

  const invite = async () => {
    const address = plainAddress(email);
    if (!validEmail(address)) return say('That doesn’t look like an email address.');
    if (address === plainAddress(ownEmail)) return say('That’s you.');
    if (name.trim() && !useNotes.getState().settings.shareName) saveShareName(name);
    const permit = await askPermit(
      pageRefOf(item),
      'Share this locked page? It isn’t locked for others',
    );
    if (!permit) return;
    void run(async () => {
      await (await withPeople()).shareWith(item, [address], role, permit);
      // The next address may have been typed meanwhile.
      setEmail((typed) => (plainAddress(typed) === address ? '' : typed));
      void notificationAsync('success');
      void offerMessage(address, title, permit);
    });
  };

  const which = repeats ? ' Its copies on other days aren’t shared.' : '';
  return (
    <Section
      title="Invite by email"
      footer={message || `They sign in with this email to see it. No public links.${which}`}
    >
      <TextRow
        {...EMAIL_FIELD}
        aria-label="Email to invite"
        value={email}
        onChangeText={setEmail}
        returnKeyType="send"
        onSubmitEditing={() => void invite()}
      />
      {kind === 'page' && (
        <Row label="Can edit" checked={role === 'edit'} onPress={() => setRole('edit')} />
      )}
      {kind === 'page' && (
        <Row label="Can view only" checked={role === 'view'} onPress={() => setRole('view')} />
      )}
      <ActionRow label="Invite" busyLabel="Inviting…" busy={busy} onPress={() => void invite()} />
    </Section>
  );
}

/**
 * Offers to send a message to the invited person. The server sends no e-mail: a word from a friend
 * is better.
 */
async function offerMessage(address: string, title: string, permit: Permit): Promise<void> {
  const name = firstName(address);
  const answer = await ask(
    `Shared with ${name}`,
    `Let ${name} know: they get Vellumary, sign in with ${address}, and it’s there.`,
    [{ label: 'Later', kind: 'cancel' }, { label: 'Send a Message' }],
  );
  if (answer === 'Later') return;
  const invitation = `I shared “${title}” with you in Vellumary. Get the app and sign in with ${address} to see it`;
  const link = BUILD.website ?? INVITES_LINK;
  const text = link ? `${invitation}: ${link}` : `${invitation}.`;
  try {
    const message = { to: address, title: `“${title}” in Vellumary`, text };
    await shareText({ ...message, fileName: 'Invitation.txt' }, permit);
  } catch {
    // Many computers have no e-mail program.
    if (!(await copyOrTell(text))) return;
    const message = `Message copied. Paste it wherever you write to ${name}.`;
    useUI.getState().showToast({ kind: 'info', message, durationMs: 4000 });
  }
}
