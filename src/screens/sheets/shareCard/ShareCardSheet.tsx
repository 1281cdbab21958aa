import { Stack, useLocalSearchParams } from 'expo-router';
import { type ComponentRef, useRef } from 'react';
import type { View } from 'react-native';
import { isStopped } from '@/import/failMessage';
import { blockShareText, sharedTitle } from '@/model/notes/shareText';
import { own } from '@/model/own';
import type { Block } from '@/model/records';
import { fileName } from '@/model/text/fileName';
import { shareFile } from '@/platform/shareFile';
import { pictureOf } from '@/platform/viewPicture';
import { useNotes } from '@/state/useNotes';
import { askPermit } from '@/surfaces/pageLock/askPermit';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { UIFontContext } from '@/theme/useUIFont';
import { tell } from '@/ui/dialog/dialog';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { doneHeaderOptions } from '@/ui/sheet/headerButtons';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useCopy } from '../useCopy';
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
  const { copied, copy } = useCopy({ blockId });
  if (!block) return null;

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
            onPress={() => void copy(blockShareText(block))}
          />
        </Section>
      </GroupedScreen>
    </UIFontContext>
  );
}

async function sendPicture({ id, title }: Block, card: ComponentRef<typeof View> | null) {
  const permit = card && (await askPermit({ blockId: id }));
  if (!permit) return;
  const name = `${fileName(sharedTitle(title), 'Note')}.png`;
  try {
    const picture = await pictureOf(card);
    const file = { name, mimeType: 'image/png', title: 'Share note', toSend: true };
    await shareFile(file, (write) => write(picture), permit);
  } catch (error) {
    if (!isStopped(error)) await tell('Couldn’t make the image', 'Try again in a moment.');
  }
}
