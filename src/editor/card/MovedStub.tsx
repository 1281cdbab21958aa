import { router } from 'expo-router';
import { Pressable, Text } from 'react-native';
import { own } from '@/model/own';
import type { Block } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';

/** What a note that moved to a page leaves on its day: the way there. */
export function MovedStub({ block, pageId }: { block: Block; pageId: string }) {
  const { brand, colors } = useTheme();
  const page = useNotes((notes) => own(notes.data.pages, pageId));
  const words = `→ Moved to ${page?.title || block.title || 'a page'}`;
  const look = [brand.secondary, { paddingVertical: 4, color: colors.secondary }];
  if (!page) {
    return (
      <Text aria-label={`${words}. The page was deleted`} style={look}>
        {words}
      </Text>
    );
  }
  return (
    <Pressable
      role="link"
      aria-label={`${words}. Opens the page`}
      hitSlop={8}
      style={({ pressed }) => pressed && { opacity: 0.6 }}
      onPress={() => router.push({ pathname: '/page/[id]', params: { id: pageId } })}
    >
      <Text style={look}>{words}</Text>
    </Pressable>
  );
}
