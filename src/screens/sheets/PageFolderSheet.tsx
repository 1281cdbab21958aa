import { Stack, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { own } from '@/model/own';
import {
  folderKey,
  folderList,
  folderName,
  folderPatch,
  inFolder,
  pageFolders,
  toggleFolder,
} from '@/model/pages/folders';
import { perRecord } from '@/model/perRecord';
import type { NoteData } from '@/model/records';
import { howMany } from '@/model/text/howMany';
import { useNotes } from '@/state/useNotes';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { useTheme } from '@/theme/useTheme';
import { UIFontContext } from '@/theme/useUIFont';
import { selectionAsync } from '@/ui/haptics';
import { Icon } from '@/ui/Icon';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { doneHeaderOptions } from '@/ui/sheet/headerButtons';
import { PickMark } from '@/ui/sheet/PickMark';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useInBackground } from '@/ui/timing/useInBackground';
import { useOnUnmountOrClose } from '@/ui/timing/useOnUnmountOrClose';
import { FolderIcon } from '../pages/FolderIcon';
import { FolderNameRow } from './FolderNameRow';

const foldersInUse = perRecord((pages: NoteData['pages']) => folderList(Object.values(pages)));

/** Puts a page into folders, old and new, and takes it out of them. */
export function PageFolderSheet() {
  const { id = '' } = useLocalSearchParams<{ id: string }>();
  return (
    <>
      <Stack.Screen options={{ title: 'Folders', ...doneHeaderOptions() }} />
      <PageSheet about={{ pageId: id }}>
        <PageFolders id={id} />
      </PageSheet>
    </>
  );
}

function PageFolders({ id }: { id: string }) {
  const { colors } = useTheme();
  const page = useNotes(({ data }) => own(data.pages, id));
  const folders = useNotes(({ data }) => foldersInUse(data.pages));
  const [typed, setTyped] = useState('');
  const newName = folderName(typed);
  const file = (names: readonly string[]) => {
    void selectionAsync();
    useNotes.getState().updatePage(id, folderPatch(names));
  };
  const create = () => {
    if (!page || !newName) return;
    if (!inFolder(page, newName)) file(toggleFolder(page, newName));
    setTyped('');
  };
  useOnUnmountOrClose(create);
  useInBackground(() => {
    const toggleNew = () => {
      const now = own(useNotes.getState().data.pages, id);
      if (now) useNotes.getState().updatePage(id, folderPatch(toggleFolder(now, newName)));
    };
    if (!page || !newName || inFolder(page, newName)) return () => {};
    toggleNew();
    return toggleNew;
  });
  if (!page) return null;

  const isLoose = pageFolders(page).length === 0;
  const toggle = (name: string) => {
    file(toggleFolder(page, name));
    // A name that was begun may have been meant for this folder, and must not make a second one.
    if (folderKey(name).startsWith(folderKey(typed))) setTyped('');
  };

  return (
    <UIFontContext value="system">
      <GroupedScreen>
        <Section>
          <Row
            label="None"
            detail="In the Pages list"
            accessibilityLabel={isLoose ? 'None, selected' : 'None'}
            leading={<Icon fallback="file-tray-outline" size={20} color={colors.accentText} />}
            right={<PickMark picked={isLoose} />}
            onPress={() => file([])}
          />
          {folders.map(({ name, count }) => {
            const isIn = inFolder(page, name);
            return (
              <Row
                key={name}
                label={name}
                value={howMany(count, 'page')}
                accessibilityLabel={isIn ? `${name}, in this folder` : name}
                leading={<FolderIcon name={name} />}
                right={<PickMark picked={isIn} />}
                onPress={() => toggle(name)}
              />
            );
          })}
        </Section>
        <Section
          title="New folder"
          footer="A page can be in more than one folder. Pages in folders leave the main list unless Settings › Folder Pages in All Pages is on; search always finds them."
        >
          <FolderNameRow
            aria-label="New folder name"
            placeholder="Folder name"
            value={typed}
            onChangeText={setTyped}
            onSubmitEditing={create}
          />
          {newName !== '' && (
            <Row
              label={`Create “${newName}”`}
              labelStyle={{ color: colors.accentText }}
              onPress={create}
            />
          )}
        </Section>
      </GroupedScreen>
    </UIFontContext>
  );
}
