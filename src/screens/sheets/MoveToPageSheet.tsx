import { useLocalSearchParams, useRouter } from 'expo-router';
import { Text, View } from 'react-native';
import { moveToPageWithUndo } from '@/editor/edits/moveToPage';
import { titleIsEmpty } from '@/model/notes/emptiness';
import { blockPlainText } from '@/model/notes/plainText';
import { own } from '@/model/own';
import type { Block } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { useNotes } from '@/state/useNotes';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { useBatches } from '@/ui/scroll/useBatches';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { PageTargets, usePageTargets } from './PageTargets';

/** Takes a note off its day and puts it on a page. */
export function MoveToPageSheet() {
  const { blockId } = useLocalSearchParams<{ blockId: string }>();
  return (
    <PageSheet about={{ blockId }}>
      <MoveToPage blockId={blockId} />
    </PageSheet>
  );
}

function MoveToPage({ blockId }: { blockId: string }) {
  const router = useRouter();
  const note = useNotes(({ data }) => own(data.blocks, blockId));
  const pages = usePageTargets();
  const { limit, ...scroll } = useBatches(pages.length, 20, 40);
  if (!note) return <CancelSheet title="Move to Page" />;
  const title = shownTitle(note);
  return (
    <CancelSheet title="Move to Page" scroll={scroll}>
      <Preview title={title} text={firstLines(note)} />
      <PageTargets
        newPage={{
          label: 'New page from this note',
          detail: title ? `Titled “${title}”` : 'Titled after its first line',
        }}
        pages={pages.slice(0, limit)}
        onChoose={(target) => {
          if (moveToPageWithUndo(blockId, target)) router.back();
        }}
      />
    </CancelSheet>
  );
}

const shownTitle = ({ title }: Block) => (titleIsEmpty(title) ? '' : visibleText(title.trim()));

const PREVIEW_LINES = 3;

const firstLines = (note: Block) =>
  blockPlainText(note).split('\n').slice(0, PREVIEW_LINES).join('\n');

function Preview({ title, text }: { title: string; text: string }) {
  const styles = themed(useTheme());
  const font = useUIFont();
  const shown = text || 'An empty note';
  return (
    <View accessible role="img" aria-label={`The note: ${title} ${shown}`} style={styles.preview}>
      {title !== '' && <Text style={[font('600', 17, 22), styles.title]}>{title}</Text>}
      <Text numberOfLines={PREVIEW_LINES} style={[font('400', 15, 20), styles.text]}>
        {shown}
      </Text>
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  preview: {
    marginTop: 16,
    padding: 16,
    gap: 4,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: 22,
    borderColor: colors.accent,
  },
  title: { color: colors.accentText },
  text: { color: colors.text },
}));
