import { type Href, useRouter } from 'expo-router';
import { Text, View } from 'react-native';
import { doneEditing } from '@/editor/edits/editSession';
import { own } from '@/model/own';
import { shareAccess } from '@/sharing/shareAccess';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon, type Ionicon } from '@/ui/Icon';
import { IconButton } from '@/ui/IconButton';
import { Touchable } from '@/ui/Touchable';

/** What can be done with a page: everything that can be set on it, and the ways to send it. */
export function PageButtons({ pageId }: { pageId: string }) {
  const styles = themed(useTheme());
  const isReadOnly = useNotes(
    ({ data }) => shareAccess(own(data.pages, pageId)?.shared) === 'read',
  );
  const sendCopy: Href = { pathname: '/send-copy', params: { id: pageId } };
  return (
    <View style={styles.buttons}>
      <SheetIcon
        label="Page options"
        icon="options-outline"
        sheet={{ pathname: '/page-options', params: { id: pageId } }}
      />
      {isReadOnly ? (
        <ReadOnlyPill sheet={sendCopy} />
      ) : (
        <SheetIcon label="Share" icon="share-outline" sheet={sendCopy} />
      )}
    </View>
  );
}

function useOpenSheet(sheet: Href): () => void {
  const router = useRouter();
  return () => {
    doneEditing();
    router.push(sheet);
  };
}

function SheetIcon({ label, icon, sheet }: { label: string; icon: Ionicon; sheet: Href }) {
  const { colors } = useTheme();
  return (
    <IconButton
      label={label}
      icon={icon}
      size={24}
      color={colors.text}
      reach={4}
      radius={22}
      style={{ padding: 10, borderRadius: 22 }}
      onPress={useOpenSheet(sheet)}
    />
  );
}

function ReadOnlyPill({ sheet }: { sheet: Href }) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <Touchable
      role="button"
      aria-label="Read only. Send and copy"
      hitSlop={6}
      style={styles.pill}
      onPress={useOpenSheet(sheet)}
    >
      <Icon fallback="share-outline" size={16} color={theme.colors.secondary} />
      <Text style={styles.pillText}>Read only</Text>
    </Touchable>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  buttons: { flexDirection: 'row', alignItems: 'center' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 34,
    marginHorizontal: 6,
    paddingHorizontal: 12,
    borderRadius: 17,
    backgroundColor: colors.subtle,
  },
  pillText: { ...brand.address, color: colors.secondary },
}));
