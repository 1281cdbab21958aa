import { Stack } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { folderLook, withLook } from '@/model/pages/folders';
import { pageColorFields } from '@/model/pages/pageColors';
import type { FolderLook } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useAccentInk } from '@/theme/useTheme';
import { UIFontContext } from '@/theme/useUIFont';
import { ColorGrid } from '@/ui/choices/ColorGrid';
import { EmojiGrid } from '@/ui/choices/EmojiGrid';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { doneHeaderOptions } from '@/ui/sheet/headerButtons';
import { Section } from '@/ui/sheet/Section';
import { FolderIcon } from '../pages/FolderIcon';
import { useFolderParam } from '../pages/useFolderParam';

/** Gives a folder a colour or an emoji. */
export function FolderLookSheet() {
  const accent = useAccentInk();
  const name = useFolderParam();
  const looks = useNotes(({ settings }) => settings.folderLooks);
  const look = folderLook(looks, name);
  const change = (patch: FolderLook) =>
    useNotes
      .getState()
      .updateSettings({ folderLooks: withLook(looks, name, { ...look, ...patch }) });

  return (
    <UIFontContext value="system">
      <Stack.Screen options={{ title: name, ...doneHeaderOptions() }} />
      <GroupedScreen>
        <View style={styles.preview}>
          <FolderIcon name={name} size={52} />
        </View>
        <Section title="Colour" footer="The folder’s colour, when it has no emoji.">
          <View style={styles.chooser}>
            <ColorGrid
              label="Folder colour"
              of={look}
              none={{ label: 'Theme colour', hex: accent }}
              onChange={(id) => change(pageColorFields(id))}
            />
          </View>
        </Section>
        <Section title="Emoji">
          <View style={styles.chooser}>
            <EmojiGrid
              label="Folder emoji"
              value={look.emoji}
              onChange={(emoji) => change({ emoji })}
            />
          </View>
        </Section>
      </GroupedScreen>
    </UIFontContext>
  );
}

const styles = StyleSheet.create({
  preview: { alignItems: 'center', paddingTop: 12 },
  chooser: { paddingHorizontal: 20, paddingVertical: 4 },
});
