import { useRouter } from 'expo-router';
import { withPeople } from '@/people/withPeople';
import { device } from '@/platform/device';
import type { Shareable } from '@/sharing/shareInfo';
import { firstName } from '@/sharing/shareLook';
import { ask, tell } from '@/ui/dialog/dialog';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { reportShare } from './reportShare';
import { useShareOf } from './useShareOf';
import { reasonOf } from './useTask';

/** The rows that end a share: for its owner, and for people who joined it. */
export function EndShare(item: Shareable) {
  const share = useShareOf(item);
  if (!share) return null;
  return share.mine ? <Stop {...item} /> : <Leave {...item} />;
}

function Stop(item: Shareable) {
  const end = useEnd({
    title: `Stop sharing this ${item.kind}?`,
    text: 'It comes off Vellumary’s server. Everyone keeps the copy they have now, and yours stays here.',
    answer: 'Stop Sharing',
    trouble: 'Couldn’t do that',
    run: async () => (await withPeople()).stopSharing(item),
  });
  return (
    <Section footer="Everyone keeps the copy they have. Yours stays here.">
      <Row destructive label="Stop Sharing" onPress={end} />
    </Section>
  );
}

function Leave(item: Shareable) {
  const { kind } = item;
  const share = useShareOf(item);
  const name = firstName(share?.from ?? '');
  const leave = useEnd({
    title: `Leave this ${kind}?`,
    text: `You won’t get changes any more. Your copy stays ${device.place}.`,
    answer: 'Leave',
    trouble: 'Couldn’t do that',
    run: async () => (await withPeople()).stopSharing(item),
  });
  const block = useEnd({
    title: `Block ${name || 'them'}?`,
    text: `Their invites stop reaching you, and you leave this ${kind}. Your copy stays ${device.place}.`,
    answer: 'Block',
    trouble: 'Couldn’t block',
    run: async () => (await withPeople()).blockSharer(item),
  });
  return (
    <>
      <Section footer={`Your copy stays ${device.place}.`}>
        <Row destructive label={kind === 'page' ? 'Leave Page' : 'Leave Note'} onPress={leave} />
      </Section>
      <Section footer="Report sends us which note this is, never what’s in it.">
        <Row destructive label={`Block ${name || 'Them'}`} onPress={block} />
        <Row label="Report" onPress={() => void reportShare(share?.id ?? '', kind)} />
      </Section>
    </>
  );
}

type Ending = {
  readonly title: string;
  readonly text: string;
  readonly answer: string;
  /** The title of the error message. */
  readonly trouble: string;
  readonly run: () => Promise<void>;
};

/** Asks, ends the share and leaves the screen. */
function useEnd({ title, text, answer, trouble, run }: Ending): () => void {
  const router = useRouter();
  const end = async () => {
    const buttons = [
      { label: 'Cancel', kind: 'cancel' },
      { label: answer, kind: 'destructive' },
    ] as const;
    if ((await ask(title, text, buttons)) !== answer) return;
    try {
      await run();
      router.back();
    } catch (error) {
      await tell(trouble, reasonOf(error));
    }
  };
  return () => void end();
}
