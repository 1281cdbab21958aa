import { Stack, useLocalSearchParams, useRouter } from 'expo-router';
import { Text } from 'react-native';
import { own } from '@/model/own';
import { formatPageDate } from '@/model/pages/pageDate';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import { pagePlainText } from '@/model/plans/pageText';
import type { Page } from '@/model/records';
import { fileName } from '@/model/text/fileName';
import { shareText } from '@/platform/shareText';
import { SHARE_PURPLE } from '@/sharing/shareLook';
import { useNotes } from '@/state/useNotes';
import { pageMarkdown } from '@/storage/export/markdownExport';
import { askPermit } from '@/surfaces/pageLock/askPermit';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { UIFontContext } from '@/theme/useUIFont';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { doneHeaderOptions } from '@/ui/sheet/headerButtons';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useClockPref } from '@/ui/time/useClockPref';
import { SharePageRow } from '../../people/SharePageRow';
import { askToPrint } from '../askToPrint';
import { PreviewBox } from '../PreviewBox';
import { useCopy } from '../useCopy';
import { addPageToCalendar } from './addPageToCalendar';

const COPIED_MS = 2500;

/** The ways to share, copy, export and print a page. */
export function SendCopySheet() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <>
      <Stack.Screen options={{ ...doneHeaderOptions(), title: 'Send & copy' }} />
      <PageSheet about={{ pageId: id }}>
        <SendCopy pageId={id} />
      </PageSheet>
    </>
  );
}

function SendCopy({ pageId }: { pageId: string }) {
  const page = useNotes(({ data }) => own(data.pages, pageId));
  return page && <Ways page={page} />;
}

function Ways({ page }: { page: Page }) {
  const { id, title, date } = page;
  const styles = themed(useTheme());
  const router = useRouter();
  useClockPref(); // The text holds times.
  const text = useNotes(({ data }) => pagePlainText(data, id, date && formatPageDate(date)));
  const { copied, copy } = useCopy({ pageId: id }, COPIED_MS);

  return (
    <UIFontContext value="system">
      <GroupedScreen>
        <PreviewBox maxHeight={260}>
          <Text selectable style={styles.text}>
            {text}
          </Text>
        </PreviewBox>
        <Section>
          <SharePageRow page={page} tile={{ fallback: 'people', color: SHARE_PURPLE }} />
        </Section>
        <Section>
          <Row
            label={copied ? 'Copied as text' : 'Copy as text'}
            detail="Paste into Messages or WhatsApp"
            tile={{ fallback: 'copy', color: '#0D9488' }}
            onPress={() => void copy(text)}
          />
          {date && (
            <Row
              label="Add to Calendar"
              detail="Your calendar, with a link back"
              tile={{ fallback: 'calendar', color: '#DC2626' }}
              onPress={() => void addPageToCalendar(id)}
            />
          )}
          <Row
            label="Duplicate for a new date"
            detail="Pick a date · checklists reset"
            tile={{ fallback: 'duplicate', color: '#7C3AED' }}
            onPress={() => router.push({ pathname: '/duplicate-date', params: { id } })}
          />
          <Row
            label="Print or PDF"
            detail="A clean print layout"
            tile={{ fallback: 'print', color: '#2563EB' }}
            onPress={() => void askToPrint('Print or PDF', id)}
          />
          <Row
            label="Send a Markdown copy"
            detail="For notes apps and editors"
            tile={{ fallback: 'code', color: '#475569' }}
            onPress={() => void sendMarkdown(id, title || UNTITLED_PAGE)}
          />
        </Section>
      </GroupedScreen>
    </UIFontContext>
  );
}

async function sendMarkdown(pageId: string, title: string): Promise<void> {
  const permit = await askPermit({ pageId });
  if (!permit) return;
  const text = pageMarkdown(useNotes.getState().data, pageId);
  await shareText({ title, text, fileName: `${fileName(title, UNTITLED_PAGE)}.md` }, permit);
}

const themed = makeStyles(({ brand, colors }) => ({
  text: { ...brand.address, lineHeight: 20, padding: 18, color: colors.text },
}));
