import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { menuEntries, runMenuEntry } from '@/editor/actions/noteActions';
import { own } from '@/model/own';
import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';

/** How long the sheet takes to close. Earlier, it would hide what the action shows. */
const CLOSED_MS = 250;

/**
 * Only for notes on a day: on a page, the writing bar has headings and tables in the place of the
 * •••.
 */
const IN_THE_BAR = `The ••• ${device.hasTouch ? 'on the keyboard' : 'in the writing bar'} has these too, while you write.`;

/** Everything that can be done with one note. */
export function NoteMenuSheet() {
  const { blockId } = useLocalSearchParams<{ blockId: string }>();
  return (
    <PageSheet about={{ blockId }}>
      <Actions blockId={blockId} />
    </PageSheet>
  );
}

function Actions({ blockId }: { blockId: string }) {
  const { colors } = useTheme();
  const router = useRouter();
  const [entries] = useState(() => menuEntries(blockId));
  const isOnPage = useNotes((notes) => Boolean(own(notes.data.blocks, blockId)?.pageId));
  const choose = (id: string) => {
    router.back();
    setTimeout(() => runMenuEntry(blockId, id), CLOSED_MS);
  };
  return (
    <CancelSheet title="This note">
      <Section footer={isOnPage ? undefined : IN_THE_BAR}>
        {entries.map(({ id, label, icon }) => (
          <Row
            key={id}
            label={label}
            leading={<Icon fallback={icon} size={20} color={colors.accentText} />}
            onPress={() => choose(id)}
          />
        ))}
      </Section>
    </CancelSheet>
  );
}
