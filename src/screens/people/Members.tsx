import { useCallback, useEffect, useState } from 'react';
import { own } from '@/model/own';
import type { ShareMember } from '@/people/createMembers';
import { useShare } from '@/people/useShare';
import { withPeople } from '@/people/withPeople';
import { plainAddress } from '@/sharing/addresses';
import { accessLabel } from '@/sharing/sharedRows';
import type { Shareable } from '@/sharing/shareInfo';
import { firstName } from '@/sharing/shareLook';
import { useNotes } from '@/state/useNotes';
import { ask, type DialogButton, tell } from '@/ui/dialog/dialog';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { LoadingRow } from './LoadingRow';
import { useShareOf } from './useShareOf';
import { reasonOf } from './useTask';

/** The members of a shared note or page. Its owner can change their roles. */
export function Members(item: Shareable) {
  const share = useShareOf(item);
  const ownName = useNotes(({ settings }) => settings.shareName.trim());
  const email = useShare(({ user }) => user?.email ?? '');
  const { members, load } = useMembers(item);
  const others = members?.filter((member) => member.email !== plainAddress(email));
  const isMine = !share || share.mine;
  // Notes that others share stay on Today by themselves, but the user's own ones only if they are pinned.
  const leavesToday = useNotes(
    ({ data }) =>
      item.kind === 'note' && share?.mine === true && !own(data.blocks, item.localId)?.pinned,
  );
  return (
    <Section
      title="People"
      footer={
        leavesToday && others?.length
          ? 'The others see it on Today every day. Pin it to see it there, too.'
          : undefined
      }
    >
      <Row
        label={ownName ? `${ownName} (you)` : 'You'}
        detail={isMine ? 'Owner' : accessLabel(share.role)}
      />
      {!isMine && share.from && <Row label={share.from} detail="Owner" />}
      {!others && <LoadingRow />}
      {/* Without a network it is known who they are, but nothing more. */}
      {others?.length === 0 && share?.with.map((name) => <Row key={name} label={name} />)}
      {others?.map((member) => (
        <Row
          key={member.email}
          label={member.name || member.email}
          detail={`${accessLabel(member.role)}${member.joined ? '' : ' · Invited'}`}
          accessibilityHint={share?.mine ? 'Change or remove' : undefined}
          onPress={share?.mine ? () => void change(item, member).then(load) : undefined}
        />
      ))}
    </Section>
  );
}

/**
 * The people who have the item; null until they are loaded. They are loaded again when the members
 * may have changed.
 */
function useMembers({ kind, localId }: Shareable) {
  const share = useShareOf({ kind, localId });
  const [members, setMembers] = useState<readonly ShareMember[] | null>(null);
  const load = useCallback(async () => {
    const people = await withPeople().catch(() => null);
    setMembers((await people?.listMembers({ kind, localId })) ?? []);
  }, [kind, localId]);
  const known = share && `${share.id} ${share.with.join()}`;
  const pulls = useShare((state) => state.pulls);
  // biome-ignore lint/correctness/useExhaustiveDependencies: others may have come, joined or gone.
  useEffect(() => void load(), [load, known, pulls]);
  return { members: share ? members : [], load };
}

async function change(item: Shareable, { email, name, role }: ShareMember): Promise<void> {
  const remove = `Remove ${firstName(name || email)}`;
  const other = role === 'edit' ? 'view' : 'edit';
  const changeRole = other === 'edit' ? 'Can edit' : 'Can view only';
  const buttons: DialogButton[] = [
    { label: remove, kind: 'destructive' },
    { label: 'Cancel', kind: 'cancel' },
  ];
  // Only pages can be shared to read.
  if (item.kind === 'page') buttons.unshift({ label: changeRole });
  const answer = await ask(name || email, '', buttons);
  try {
    const people = await withPeople();
    if (answer === changeRole) await people.setMemberRole(item, email, other);
    if (answer === remove) await people.removeMember(item, email);
  } catch (error) {
    await tell('That didn’t save', reasonOf(error));
  }
}
