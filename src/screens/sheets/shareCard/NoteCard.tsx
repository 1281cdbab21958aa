import type { ComponentRef, Ref } from 'react';
import { Text, View } from 'react-native';
import { LogoMark } from '@/brand/LogoMark';
import { sideOf } from '@/editor/reading/sideOf';
import { sharedTitle } from '@/model/notes/shareText';
import type { Block } from '@/model/records';
import { faceFromRight } from '@/theme/faceFromRight';
import { makeStyles } from '@/theme/makeStyles';
import { BRAND } from '@/theme/palette';
import { useTheme } from '@/theme/useTheme';
import { PreviewBox } from '../PreviewBox';
import { SegmentLines } from './SegmentLines';

/** As wide as a phone: that is where pictures of notes are mostly read. */
const WIDEST = 420;

type NoteCardProps = {
  block: Block;
  /** The view that the shared image captures: the card without its round corners. */
  ref: Ref<ComponentRef<typeof View>>;
};

/** A note as it looks on the shared image. */
export function NoteCard({ block, ref }: NoteCardProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const title = sharedTitle(block.title);
  return (
    <PreviewBox maxWidth={WIDEST}>
      <View ref={ref} collapsable={false} style={styles.card}>
        {title !== '' && (
          <Text
            role="heading"
            aria-level={2}
            style={[styles.title, sideOf(title), faceFromRight(title, styles.title)]}
          >
            {title}
          </Text>
        )}
        {block.segments.map((segment) => (
          <SegmentLines
            key={segment.id}
            segment={segment}
            isAlone={title === '' && block.segments.length === 1}
          />
        ))}
        <View style={styles.brand}>
          <LogoMark size={16} color={theme.colors.secondary} accent={BRAND.blue} />
          <Text style={styles.name}>Vellumary</Text>
        </View>
      </View>
    </PreviewBox>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  card: { gap: 14, padding: 24, paddingBottom: 18, backgroundColor: colors.background },
  title: { ...brand.archiveTitle, color: colors.accentText },
  brand: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    marginTop: 8,
    gap: 6,
  },
  name: { ...brand.metadataMedium, color: colors.secondary },
}));
