import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { cardMarks } from '@/editor/card/cardMarks';
import { MarksLine } from '@/editor/card/MarksLine';
import { pageColorChoice } from '@/model/pages/pageColors';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { Page, PhotoFile, ShareInfo } from '@/model/records';
import { useIsPaused } from '@/people/useIsPaused';
import { shareAccess } from '@/sharing/shareAccess';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Photo } from '@/ui/photo/Photo';
import { usePhotoUri } from '@/ui/photo/usePhotoUri';
import { CappedText } from '@/ui/text/CappedText';
import { useSettled } from '../days/useSettled';
import { DateChip } from './DateChip';
import { PageWords } from './PageWords';
import { SuggestedTitle } from './SuggestedTitle';
import { ViewOnlyBanner } from './ViewOnlyBanner';

/** The top of a page: cover, emoji, title, date and subtitle. */
export function PageHeading({ page, isNew }: { page: Page; isNew: boolean }) {
  const styles = themed(useTheme());
  const isReadOnly = shareAccess(page.shared) === 'read';
  const shared = useSettled(page.shared);
  const Words = isReadOnly ? ReadWords : PageWords;
  const color = pageColorChoice(page)?.hex;
  return (
    <>
      {color && <View style={[styles.edge, { backgroundColor: color }]} />}
      <View style={styles.heading}>
        {page.shared && isReadOnly && <ViewOnlyBanner shared={page.shared} />}
        {page.coverPhoto && <Cover photo={page.coverPhoto} />}
        {page.emoji && (
          <Text aria-hidden allowFontScaling={false} style={styles.emoji}>
            {page.emoji}
          </Text>
        )}
        {shared && !isReadOnly && <SharedWith shared={shared} />}
        <Words page={page} isNew={isNew}>
          {!isReadOnly && <SuggestedTitle page={page} />}
          <DateChip page={page} canChange={!isReadOnly} />
        </Words>
      </View>
    </>
  );
}

/** Tells the user who else can read what they write here, as the mark on a shared note does. */
function SharedWith({ shared }: { shared: ShareInfo }) {
  const isPaused = useIsPaused(shared);
  const marks = cardMarks({ shared, isPaused }, undefined, useTheme());
  return (
    // Below the fade at the top of the column, as the edge is.
    <View style={{ marginTop: 6 }}>
      <MarksLine marks={marks} time={null} hidesTime={false} hasSticker={false} />
    </View>
  );
}

function Cover({ photo }: { photo: PhotoFile }) {
  const styles = themed(useTheme());
  const uri = usePhotoUri(photo.file);
  return uri !== null && <Photo uri={uri} label="Cover photo" style={styles.cover} />;
}

type ReadWordsProps = { page: Page; children: ReactNode };

function ReadWords({ page: { title, subtitle }, children }: ReadWordsProps) {
  const styles = themed(useTheme());
  return (
    <View style={styles.words}>
      <CappedText role="heading" style={styles.title}>
        {title || UNTITLED_PAGE}
      </CappedText>
      {children}
      {subtitle !== '' && <CappedText style={styles.subtitle}>{subtitle}</CappedText>}
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  // Below the fade at the top of the column, under which the page scrolls away.
  edge: { height: 3, marginTop: 16, borderRadius: 2 },
  heading: { gap: 10, paddingTop: 12 },
  cover: { height: 170, borderRadius: 16 },
  // A font without coloured emoji draws them in the colour of the text.
  emoji: { fontSize: 40, lineHeight: 50, color: colors.text },
  words: { gap: 8 },
  title: { ...brand.largeTitle, fontSize: 26, lineHeight: 32, color: colors.text },
  subtitle: { ...brand.todayDate, color: colors.secondary },
}));
