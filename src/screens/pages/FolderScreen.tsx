import { useRouter } from 'expo-router';
import { useMemo, useState } from 'react';
import { Text, View } from 'react-native';
import { FOLDER_NAME_MAX, folderName, pagesInFolder } from '@/model/pages/folders';
import { pageSnippet } from '@/model/pages/pageFigures';
import { sortedPages } from '@/model/pages/pageOrder';
import { howMany } from '@/model/text/howMany';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { ask } from '@/ui/dialog/dialog';
import { LongColumn } from '@/ui/scroll/LongColumn';
import { ScrollColumn } from '@/ui/scroll/ScrollColumn';
import { useBatches } from '@/ui/scroll/useBatches';
import { Touchable } from '@/ui/Touchable';
import { TextField } from '@/ui/text/TextField';
import { useMinute } from '@/ui/time/useMinute';
import { useOnUnmountOrClose } from '@/ui/timing/useOnUnmountOrClose';
import { useTabData } from '@/ui/useTabData';
import { say } from '@/voice/say';
import { WayBack } from '../WayBack';
import { FolderIcon } from './FolderIcon';
import { PageCard } from './list/PageCard';
import { cardText } from './list/pageTexts';
import { useFolderParam } from './useFolderParam';

/** One folder: its name and look, and the pages in it. */
export function FolderScreen() {
  const styles = themed(useTheme());
  const router = useRouter();
  const name = useFolderParam();
  const data = useTabData();
  const pages = useMemo(() => pagesInFolder(sortedPages(data), name), [data, name]);
  const { limit, ...scroll } = useBatches(pages.length, 12, 30);
  const now = useMinute();

  const remove = async () => {
    const answer = await ask(
      `Remove “${name}”?`,
      'Its pages stay in your other folders or go back to the Pages list. Nothing is deleted.',
      [{ label: 'Cancel', kind: 'cancel' }, { label: 'Remove' }],
    );
    if (answer !== 'Remove') return;
    useNotes.getState().refile(name, '');
    useUI.getState().showToast({ kind: 'info', message: say('folderRemoved'), durationMs: 2500 });
    router.back();
  };

  return (
    <>
      <WayBack to={name} />
      <ScrollColumn {...scroll}>
        <Touchable
          role="button"
          aria-label="Folder icon and colour"
          onPress={() => router.push({ pathname: '/folder-look', params: { name } })}
          style={styles.icon}
        >
          <FolderIcon name={name} size={30} />
        </Touchable>
        <NameField key={name} name={name} />
        <Text style={styles.count}>{howMany(pages.length, 'page')}</Text>
        <LongColumn>
          {pages.slice(0, limit).map((page) => (
            <PageCard
              key={page.id}
              page={page}
              snippet={pageSnippet(data, page.id)}
              text={cardText(data, page, now)}
            />
          ))}
        </LongColumn>
        {pages.length === 0 && <Text style={styles.empty}>This folder is empty now.</Text>}
        <View style={styles.foot}>
          <Touchable role="button" onPress={() => void remove()} style={styles.remove}>
            <Text style={styles.removeText}>Remove folder</Text>
          </Touchable>
        </View>
      </ScrollColumn>
    </>
  );
}

/** The field for the folder's name. The folder is renamed when the field or the screen is left. */
function NameField({ name }: { name: string }) {
  const styles = themed(useTheme());
  const router = useRouter();
  const [typed, setTyped] = useState(name);

  const next = folderName(typed) || name;

  const rename = () => {
    if (next !== name) useNotes.getState().refile(name, next);
  };
  useOnUnmountOrClose(rename);
  const leaveField = () => {
    rename();
    setTyped(next);
    if (next !== name) router.setParams({ name: next });
  };

  return (
    <TextField
      aria-label="Folder name"
      value={typed}
      maxLength={FOLDER_NAME_MAX}
      returnKeyType="done"
      onChangeText={setTyped}
      onBlur={leaveField}
      style={styles.name}
    />
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  icon: {
    width: 56,
    height: 56,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.subtle,
  },
  name: { ...brand.archiveTitle, minHeight: 48, marginTop: 8, padding: 0, color: colors.text },
  count: { ...brand.secondary, marginBottom: 18, color: colors.secondary },
  empty: { ...brand.secondary, paddingVertical: 24, color: colors.secondary },
  foot: { alignItems: 'flex-start', marginTop: 14 },
  remove: {
    minHeight: 48,
    justifyContent: 'center',
    marginLeft: -12,
    paddingHorizontal: 12,
    borderRadius: 24,
  },
  removeText: { ...brand.secondaryStrong, color: colors.destructive },
}));
