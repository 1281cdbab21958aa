import { Stack, useLocalSearchParams } from 'expo-router';
import { type ComponentRef, useRef, useState } from 'react';
import type { View } from 'react-native';
import { blockShareText, sharedTitle } from '@/model/notes/shareText';
import { own } from '@/model/own';
import type { Block } from '@/model/records';
import { fileName } from '@/model/text/fileName';
import { copyText } from '@/platform/clipboard';
import { shareFile } from '@/platform/shareFile';
import { pictureOf } from '@/platform/viewPicture';
import { useNotes } from '@/state/useNotes';
import { mayLeave } from '@/surfaces/pageLock/mayLeave';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { canReadPageNow } from '@/surfaces/pageLock/usePageUnlocks';
import { UIFontContext } from '@/theme/useUIFont';
import { tell } from '@/ui/dialog/dialog';
import { notificationAsync } from '@/ui/haptics';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { doneHeaderOptions } from '@/ui/sheet/headerButtons';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { NoteCard } from './NoteCard';

/** Sends one note on, as a picture or as text. */
export function ShareCardSheet() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <>
      <Stack.Screen options={{ ...doneHeaderOptions(), title: 'Share note' }} />
      <PageSheet about={{ blockId: id }}>
        <ShareCard blockId={id} />
      </PageSheet>
    </>
  );
}

function ShareCard({ blockId }: { blockId: string }) {
  const block = useNotes(({ data }) => own(data.blocks, blockId));
  const card = useRef<ComponentRef<typeof View>>(null);
  const [copied, setCopied] = useState(false);
  if (!block) return null;

  const copy = async () => {
    if (!canReadPageNow({ blockId })) return;
    await copyText(blockShareText(block));
    void notificationAsync('success');
    setCopied(true);
  };

  return (
    <UIFontContext value="system">
      <GroupedScreen>
        <NoteCard block={block} ref={card} />
        <Section>
          <Row
            label="Share image"
            detail="A picture of this card, for Messages or Stories"
            tile={{ fallback: 'image', color: '#2563EB' }}
            onPress={() => void sendPicture(block, card.current)}
          />
          <Row
            label={copied ? 'Copied' : 'Copy as text'}
            detail="A neat plain list, ready to paste"
            tile={{ fallback: 'copy', color: '#0D9488' }}
            onPress={() => void copy()}
          />
        </Section>
      </GroupedScreen>
    </UIFontContext>
  );
}

async function sendPicture({ id, title }: Block, card: ComponentRef<typeof View> | null) {
  if (!card || !(await mayLeave({ blockId: id }))) return;
  const name = `${fileName(sharedTitle(title), 'Note')}.png`;
  try {
    const picture = await pictureOf(card);
    await shareFile({ name, mimeType: 'image/png', title: 'Share note', toSend: true }, (write) =>
      write(picture),
    );
  } catch {
    await tell('Couldn’t make the image', 'Try again in a moment.');
  }
}
