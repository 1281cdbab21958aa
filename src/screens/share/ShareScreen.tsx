import { useRouter } from 'expo-router';
import { useState } from 'react';
import { ScrollView, Text, type TextInputProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { WithSquiggle } from '@/brand/WithSquiggle';
import { defaultShareChoice, type ShareChoice } from '@/model/arrivals/defaultShareChoice';
import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { newId } from '@/model/newId';
import { now } from '@/platform/clock';
import { device } from '@/platform/device';
import { importShares } from '@/surfaces/arrivals/toToday';
import { useOfferAgain } from '@/surfaces/arrivals/useOfferAgain';
import { makeStyles } from '@/theme/makeStyles';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { SegmentedButtons } from '@/ui/SegmentedButtons';
import { SheetButton } from '@/ui/sheet/SheetButton';
import { TextField } from '@/ui/text/TextField';
import { useFewWords } from '@/ui/window/useNarrow';
import { useRouteTexts } from '../useRouteTexts';
import { LinkCard } from './LinkCard';
import { useSaveAsPage } from './useSaveAsPage';

type Shared = {
  text: string;
  url: string;
  pageTitle: string;
  /** What the user had typed before a link closed the screen. */
  title: string;
};

type Choice = { readonly value: ShareChoice; readonly label: string; readonly hint: string };

const TODAY: Choice = {
  value: 'today',
  label: 'Add to Today',
  hint: 'Lands as a new note at the bottom of Today. Smart Format runs as usual.',
};
const PAGE: Choice = {
  value: 'page',
  label: 'Save as Page',
  hint: `Read ${device.place} and turned into a page you can check before it’s saved. The link stays at the bottom.`,
};

/** What another application shared, to look over before it becomes a note or a page. */
export function ShareScreen() {
  const { text: sent = '', url = '', pageTitle = '', title: typed } = useRouteTexts<Shared>();
  const theme = useTheme();
  const styles = themed(theme);
  const router = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  const [id] = useState(() => `share-${newId()}`);
  // Without a link, it is the title of the text itself.
  const [title, setTitle] = useState(typed ?? (url || sent.includes(pageTitle) ? '' : pageTitle));
  const [text, setText] = useState(sent.trim() === url.trim() ? '' : sent);
  const [choice, setChoice] = useState(() => defaultShareChoice({ url }));

  useOfferAgain(() => router.push({ pathname: '/share', params: { text, url, pageTitle, title } }));

  const isBlank = `${text}${url}`.trim() === '';
  const leave = () => (router.canGoBack() ? router.back() : router.replace('/'));
  const { isReading, saveAsPage, stop } = useSaveAsPage({ url, title, text, pageTitle });
  const isPage = choice === 'page';
  const { label, hint } = isPage ? PAGE : TODAY;
  const confirm = () => {
    if (isPage) return void saveAsPage();
    importShares([{ id, title, text, url, pageTitle, createdAt: now() }]);
    leave();
  };

  const choose = (next: ShareChoice) => {
    stop();
    setChoice(next);
  };

  const hasFewWords = useFewWords();
  const name = (
    <View role="heading" aria-label={label} accessible style={hasFewWords && styles.above}>
      <WithSquiggle text="Vellumary" style={styles.word} />
    </View>
  );

  return (
    <View role="main" style={[styles.screen, { paddingTop: top }]}>
      {hasFewWords && name}
      <View style={styles.top}>
        <View style={styles.side}>
          <SheetButton label="Cancel" onPress={leave} />
        </View>
        {!hasFewWords && name}
        <View style={[styles.side, styles.right]}>
          <SheetButton
            filled
            label={isPage ? 'Save' : 'Add'}
            busy={isReading}
            disabled={isBlank || isReading}
            onPress={confirm}
          />
        </View>
      </View>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.column, { paddingBottom: bottom + 24 }]}
      >
        <SegmentedButtons choices={[TODAY, PAGE]} value={choice} onChange={choose} />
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
        <Text style={styles.hint}>{hint}</Text>
      </ScrollView>
    </View>
  );
}

function ShareField(field: TextInputProps) {
  const { colors } = useTheme();
  return (
    <TextField
      placeholderTextColor={colors.secondary}
      selectionColor={colors.selection}
      selectionHandleColor={colors.accent}
      cursorColor={colors.accent}
      {...field}
    />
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
  // Both sides are as wide as the wider one, so that the name stands in the middle.
  side: { flex: 1, flexDirection: 'row' },
  right: { justifyContent: 'flex-end' },
  above: { alignSelf: 'center', paddingTop: 8 },
  word: { ...brand.calendarMonth, color: colors.text },
  column: {
    width: '100%',
    maxWidth: SPACE.maxColumn,
    alignSelf: 'center',
    paddingHorizontal: SPACE.pageMargin,
    paddingTop: 12,
  },
  title: { ...content.blockTitle, minHeight: 44, marginTop: 12, color: colors.text },
  text: {
    ...content.body,
    minHeight: 120,
    paddingVertical: 8,
    textAlignVertical: 'top',
    color: colors.text,
  },
  hint: { ...brand.address, marginTop: 16, color: colors.secondary },
}));
