import { useRouter } from 'expo-router';
import { useMemo, useState } from 'react';
import { Text } from 'react-native';
import { own } from '@/model/own';
import {
  folderKey,
  folderList,
  folderName,
  folderPatch,
  inFolder,
  pageFolders,
} from '@/model/pages/folders';
import { latestFirst } from '@/model/pages/pageOrder';
import type { Millis, Page } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { notificationAsync, selectionAsync } from '@/ui/haptics';
import { Icon } from '@/ui/Icon';
import { useBatches } from '@/ui/scroll/useBatches';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { PickMark } from '@/ui/sheet/PickMark';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { FolderNameRow } from './FolderNameRow';

/** How long the sheet takes to close. Earlier, it would hide how the folder opens. */
const CLOSED_MS: Millis = 350;

/** Asks for a folder's name and its pages. Folders exist only through the pages in them. */
export function NewFolderSheet() {
  const { colors } = useTheme();
  const router = useRouter();
  const pages = useNotes(({ data }) => data.pages);
  const listed = useMemo(() => looseFirst(Object.values(pages)), [pages]);
  const folders = useMemo(() => folderList(listed), [listed]);
  const { limit, ...scroll } = useBatches(listed.length, 20, 40);
  const [typed, setTyped] = useState('');
  const [picked, setPicked] = useState<readonly string[]>([]);

  const typedName = folderName(typed);
  const existing = folders.find(({ name }) => folderKey(name) === folderKey(typed))?.name;
  const name = existing ?? typedName;
  const ready = name !== '' && picked.length > 0;

  const toggle = (id: string) => {
    void selectionAsync();
    setPicked(picked.includes(id) ? picked.filter((other) => other !== id) : [...picked, id]);
  };
  const create = () => {
    if (!ready) return;
    filePages(picked, name);
    void notificationAsync();
    router.back();
    setTimeout(() => router.push({ pathname: '/folder/[name]', params: { name } }), CLOSED_MS);
  };

  return (
    <CancelSheet
      title="New Folder"
      action={{ label: 'Create', disabled: !ready, onPress: create }}
      scroll={scroll}
    >
      <Section
        footer={
          existing
            ? `“${existing}” already exists: the pages you pick join it.`
            : 'A folder keeps pages together and out of the main list. Search still finds them.'
        }
      >
        <FolderNameRow
          autoFocus
          aria-label="Folder name"
          placeholder="Folder name, like Trips"
          value={typed}
          onChangeText={setTyped}
        />
      </Section>
      <Section
        title="Put pages in it"
        footer={
          listed.length > 0
            ? 'Pick at least one. A page can be in more than one folder; change them any time in Page options › Folders.'
            : undefined
        }
      >
        {listed.length === 0 && <Row label="No pages yet. Make a page first, then file it here." />}
        {listed.slice(0, limit).map((page) => (
          <PageChoice
            key={page.id}
            page={page}
            picked={picked.includes(page.id)}
            onPress={() => toggle(page.id)}
          />
        ))}
      </Section>
      {ready && (
        <Section>
          <Row
            label={`Create “${name}”`}
            labelStyle={{ color: colors.accentText, fontWeight: '600' }}
            onPress={create}
          />
        </Section>
      )}
    </CancelSheet>
  );
}

type PageChoiceProps = { page: Page; picked: boolean; onPress: () => void };

function PageChoice({ page, picked, onPress }: PageChoiceProps) {
  const { colors } = useTheme();
  const title = page.title.trim() || 'Untitled';
  const folders = pageFolders(page);
  return (
    <Row
      label={title}
      detail={folders.length > 0 ? `In ${folders.join(', ')}` : undefined}
      accessibilityLabel={picked ? `${title}, picked` : title}
      leading={
        page.emoji ? (
          <Text aria-hidden style={{ width: 20, textAlign: 'center', color: colors.text }}>
            {page.emoji}
          </Text>
        ) : (
          <Icon fallback="document-outline" size={20} color={colors.secondary} />
        )
      }
      right={<PickMark picked={picked} />}
      onPress={onPress}
    />
  );
}

/** Sorts pages without a folder first, and each group by the latest edit. */
function looseFirst(pages: readonly Page[]): Page[] {
  const isFiled = new Map(pages.map((page) => [page, Number(pageFolders(page).length > 0)]));
  const filed = (page: Page) => isFiled.get(page) ?? 0;
  return [...pages].sort((a, b) => filed(a) - filed(b) || latestFirst(a, b));
}

function filePages(ids: readonly string[], folder: string): void {
  for (const id of ids) {
    const page = own(useNotes.getState().data.pages, id);
    if (!page || inFolder(page, folder)) continue;
    useNotes.getState().updatePage(id, folderPatch([...pageFolders(page), folder]));
  }
}
