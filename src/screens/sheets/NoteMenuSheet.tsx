import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { noteActionsFor, runNoteAction } from '@/editor/actions/noteMenuActions';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';

/** By then the sheet is gone, and what the action shows isn't hidden by it. */
const CLOSED_MS = 250;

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
  const [actions] = useState(() => noteActionsFor(blockId));
  const choose = (id: string) => {
    router.back();
    setTimeout(() => runNoteAction(blockId, id), CLOSED_MS);
  };
  return (
    <CancelSheet title="This note">
      <Section footer="The ••• on the keyboard has these too, while you write.">
        {actions.map(({ id, label, icon }) => (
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
