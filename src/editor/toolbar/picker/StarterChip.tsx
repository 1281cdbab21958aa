import { Pressable, Text, View } from 'react-native';
import type { Starter } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { ask } from '@/ui/dialog/dialog';
import { IconButton } from '@/ui/IconButton';
import { applyStarter } from './pickBlock';

type StarterChipProps = {
  starter: Starter;
  /** The user has made it, and may delete it. */
  isOwn: boolean;
};

export function StarterChip({ starter, isOwn }: StarterChipProps) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <View style={styles.chip}>
      <Pressable
        role="button"
        aria-label={`Start from ${starter.name}`}
        style={({ pressed }) => [styles.start, isOwn && styles.beside, pressed && styles.pressed]}
        onPress={() => applyStarter(starter)}
      >
        <Text style={styles.name} numberOfLines={1}>
          {starter.name}
        </Text>
      </Pressable>
      {isOwn && (
        <IconButton
          label={`Delete ${starter.name}`}
          icon="close"
          size={16}
          color={theme.colors.secondary}
          reach={4}
          radius={18}
          style={styles.delete}
          onPress={() => void confirmDelete(starter)}
        />
      )}
    </View>
  );
}

async function confirmDelete({ id, name }: Starter): Promise<void> {
  const answer = await ask(`Delete “${name}”?`, 'Notes made from it stay as they are.', [
    { label: 'Cancel', kind: 'cancel' },
    { label: 'Delete', kind: 'destructive' },
  ]);
  if (answer === 'Delete') useNotes.getState().deleteStarter(id);
}

const themed = makeStyles(({ brand, colors }) => ({
  chip: { flexDirection: 'row', borderRadius: 18, backgroundColor: colors.groupedBackground },
  start: { minHeight: 36, justifyContent: 'center', paddingHorizontal: 14 },
  beside: { paddingRight: 2 },
  delete: { width: 36, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  name: { ...brand.secondary, fontSize: 14, color: colors.text },
}));
