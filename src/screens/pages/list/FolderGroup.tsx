import { router } from 'expo-router';
import { memo } from 'react';
import { Text } from 'react-native';
import type { Folder } from '@/model/pages/folders';
import { howMany } from '@/model/text/howMany';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { NameText } from '@/ui/text/NameText';
import { FolderIcon } from '../FolderIcon';
import { ListGroup, ListHeader, ListRow } from './ListGroup';

/** The folders in use, and the way to a new one. */
export const FolderGroup = memo(function FolderGroup({ folders }: { folders: readonly Folder[] }) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <>
      <ListHeader title="FOLDERS" />
      <ListGroup>
        {folders.map(({ name, count }) => (
          <ListRow
            key={name}
            aria-label={`Folder ${name}, ${howMany(count, 'page')}`}
            onPress={() => router.push({ pathname: '/folder/[name]', params: { name } })}
          >
            <FolderIcon name={name} />
            <NameText style={styles.name}>{name}</NameText>
            <Text style={styles.count}>{count}</Text>
            <Icon fallback="chevron-forward" size={16} color={theme.colors.outline} />
          </ListRow>
        ))}
        <ListRow aria-label="New folder" onPress={() => router.push('/new-folder')}>
          <Icon fallback="add" size={20} color={theme.colors.accentText} />
          <Text style={[styles.name, styles.add]}>New folder</Text>
        </ListRow>
      </ListGroup>
    </>
  );
});

const themed = makeStyles(({ brand, colors }) => ({
  name: { ...brand.searchInput, flex: 1, color: colors.text },
  count: { ...brand.secondary, fontVariant: ['tabular-nums'], color: colors.secondary },
  add: { color: colors.accentText },
}));
