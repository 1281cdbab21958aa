import { Pressable, Text } from 'react-native';
import { own } from '@/model/own';
import { movedTitle } from '@/model/pages/moveNoteToPage';
import type { Block } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { linkTo } from '@/ui/links/linkTo';

/** The line that a note leaves on its day when it moves to a page. It links to the page. */
export function MovedStub({ block, pageId }: { block: Block; pageId: string }) {
  const { brand, colors } = useTheme();
  const exists = useNotes(({ data }) => own(data.pages, pageId) !== undefined);
  const title = useNotes(({ data }) => movedTitle(block, data.pages));
  const words = `→ Moved to ${title}`;
  const look = [brand.secondary, { paddingVertical: 4, color: colors.secondary }];
  if (!exists) {
    return (
      <Text aria-label={`${words}. The page was deleted`} style={look}>
        {words}
      </Text>
    );
  }
  return (
    <Pressable
      {...linkTo(`/page/${pageId}`)}
      aria-label={`${words}. Opens the page`}
      hitSlop={8}
      // A long press drags the stub, and must not open the page as well.
      delayLongPress={300}
      onLongPress={() => {}}
      style={({ pressed }) => pressed && { opacity: 0.6 }}
    >
      <Text style={look}>{words}</Text>
    </Pressable>
  );
}
