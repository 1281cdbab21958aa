import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { WithSquiggle } from '@/brand/WithSquiggle';
import { parseShareItem, shareHost } from '@/model/arrivals/shareItem';
import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { newId } from '@/model/newId';
import { now } from '@/platform/clock';
import { importShares } from '@/surfaces/arrivals/toToday';
import { makeStyles } from '@/theme/makeStyles';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { SheetButton } from '@/ui/sheet/SheetButton';

type Shared = { text?: string; url?: string; pageTitle?: string };

/** What another application shared, to look over before it becomes a note on Today. */
export function ShareScreen() {
  const { text: sent = '', url = '', pageTitle = '' } = useLocalSearchParams<Shared>();
  const theme = useTheme();
  const styles = themed(theme);
  const router = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  const [id] = useState(() => `share-${newId()}`);
  const [title, setTitle] = useState('');
  const [text, setText] = useState(sent.trim() === url.trim() ? '' : sent);

  const item = parseShareItem({ id, title, text, url, pageTitle, createdAt: now() });
  const leave = () => (router.canGoBack() ? router.back() : router.replace('/'));
  const add = () => {
    if (!item) return;
    importShares([item]);
    leave();
  };

  return (
    <View role="main" style={[styles.screen, { paddingTop: top }]}>
      <View style={styles.top}>
        <View style={styles.side}>
          <SheetButton label="Cancel" onPress={leave} />
        </View>
        <View role="heading" aria-label="Add to Today" accessible>
          <WithSquiggle text="Vellumary" style={styles.word} />
        </View>
        <View style={[styles.side, styles.right]}>
          <SheetButton filled label="Add" disabled={!item} onPress={add} />
        </View>
      </View>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.column, { paddingBottom: bottom + 24 }]}
      >
        <ShareField
          aria-label="Note title"
          placeholder={DEFAULT_TEXT_TITLE}
          value={title}
          onChangeText={setTitle}
          style={styles.title}
        />
        <ShareField
          multiline
          autoFocus
          aria-label="Note text"
          placeholder="Add a note"
          value={text}
          onChangeText={setText}
          style={styles.text}
        />
        {url !== '' && <LinkCard url={url} title={pageTitle || url} />}
        <Text style={styles.hint}>
          Lands as a new note at the bottom of Today. Smart Format runs as usual.
        </Text>
      </ScrollView>
    </View>
  );
}

function ShareField(field: TextInputProps) {
  const { colors } = useTheme();
  return (
    <TextInput
      placeholderTextColor={colors.secondary}
      selectionColor={colors.selection}
      selectionHandleColor={colors.accent}
      cursorColor={colors.accent}
      {...field}
    />
  );
}

function LinkCard({ url, title }: { url: string; title: string }) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <View accessible role="group" aria-label={`Link: ${title}`} style={styles.card}>
      <Icon fallback="link" size={20} color={theme.colors.secondary} />
      <View style={styles.about}>
        <Text numberOfLines={1} style={styles.page}>
          {title}
        </Text>
        <Text numberOfLines={1} style={styles.host}>
          {shareHost(url)}
        </Text>
      </View>
    </View>
  );
}

const themed = makeStyles(({ brand, content, colors }) => ({
  screen: { flex: 1, backgroundColor: colors.background },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    maxWidth: SPACE.maxColumn,
    alignSelf: 'center',
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  // Both as wide as the wider one, so that the name stands in the middle.
  side: { flex: 1, flexDirection: 'row' },
  right: { justifyContent: 'flex-end' },
  word: { ...brand.calendarMonth, color: colors.text },
  column: {
    width: '100%',
    maxWidth: SPACE.maxColumn,
    alignSelf: 'center',
    paddingHorizontal: SPACE.pageMargin,
    paddingTop: 12,
  },
  title: { ...content.blockTitle, minHeight: 44, color: colors.text },
  text: {
    ...content.body,
    minHeight: 120,
    paddingVertical: 8,
    textAlignVertical: 'top',
    color: colors.text,
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 12,
    padding: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 12,
    borderColor: colors.divider,
  },
  about: { flex: 1, gap: 2 },
  page: { ...brand.secondaryStrong, color: colors.text },
  host: { ...brand.address, color: colors.secondary },
  hint: { ...brand.address, marginTop: 16, color: colors.secondary },
}));
