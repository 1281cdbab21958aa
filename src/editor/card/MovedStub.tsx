import { Text } from 'react-native';
import { own } from '@/model/own';
import type { Block } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';

/** What a note that moved to a page leaves on its day. */
export function MovedStub({ block, pageId }: { block: Block; pageId: string }) {
  const { brand, colors } = useTheme();
  const page = useNotes((notes) => own(notes.data.pages, pageId));
  return (
    <Text style={[brand.secondary, { paddingVertical: 4, color: colors.secondary }]}>
      → Moved to {page?.title || block.title || 'a page'}
    </Text>
  );
}
