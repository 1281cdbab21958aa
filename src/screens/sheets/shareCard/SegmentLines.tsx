import { Text, useWindowDimensions, View } from 'react-native';
import { FROM_RIGHT, FROM_RIGHT_MARK, sideOf } from '@/editor/reading/sideOf';
import { DONE_BOX, type SharedLine, sharedLines } from '@/model/notes/shareText';
import type { Segment, SegmentKind } from '@/model/records';
import { readsFromRight } from '@/model/text/readsFromRight';
import { faceFromRight } from '@/theme/faceFromRight';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { Icon } from '@/ui/Icon';
import { CardPhoto, CardSketch } from './CardPictures';

const FONT_SIZE = 17;
/** The width of a character: the brand's font is monospaced. */
const CHARACTER = 0.6 * FONT_SIZE;
const FEW_WORDS = 60;

type SegmentLinesProps = {
  segment: Segment;
  /** The only segment of a card without a title: a few words are then set larger. */
  isAlone: boolean;
};

/** The content of one segment on the shared image. */
export function SegmentLines({ segment, isAlone }: SegmentLinesProps) {
  if (segment.type === 'sketch') {
    return segment.strokes.length > 0 && <CardSketch sketch={segment} />;
  }
  return (
    <>
      {segment.type === 'photo' && <CardPhoto photo={segment} />}
      <Lines segment={segment} isAlone={isAlone} />
    </>
  );
}

function Lines({ segment, isAlone }: SegmentLinesProps) {
  const styles = themed(useTheme());
  const { fontScale } = useWindowDimensions();
  const lines = sharedLines(segment);
  if (lines.length === 0) return null;
  if (lines.every(({ lead, end }) => lead === undefined && end === undefined)) {
    const text = lines.map((line) => line.text).join('\n');
    const look = [
      styles.text,
      segment.type === 'heading' && styles.strong,
      isAlone && text.length <= FEW_WORDS && styles.large,
    ];
    return <Text style={[look, sideOf(text), faceFromRight(text, look)]}>{text}</Text>;
  }
  const longest = Math.max(...lines.map(({ lead = '' }) => lead.length));
  const leadWidth = Math.ceil(longest * CHARACTER * fontScale);
  // Each row begins on the side from which its text is read, and the total on the side of the first amount.
  const isTotal = (index: number) => segment.type === 'sum' && index === lines.length - 1;
  const isFromRight = (index: number) =>
    readsFromRight((isTotal(index) ? lines[0] : lines[index])?.text ?? '');
  return (
    <View style={styles.lines}>
      {lines.map((line, index) => (
        <Line
          // biome-ignore lint/suspicious/noArrayIndexKey: the lines of a picture stay where they are.
          key={index}
          {...line}
          kind={segment.type}
          leadWidth={leadWidth}
          isTotal={isTotal(index)}
          isFromRight={isFromRight(index)}
        />
      ))}
    </View>
  );
}

type LineProps = SharedLine & {
  kind: SegmentKind;
  leadWidth: number;
  isTotal: boolean;
  isFromRight: boolean;
};

function Line({ kind, lead, text, end, leadWidth, isTotal, isFromRight }: LineProps) {
  const styles = themed(useTheme());
  const isDone = kind === 'checklist' && lead === DONE_BOX;
  const isTime = kind === 'timeline' || kind === 'log';
  const look = [styles.text, isDone && styles.done, isTotal && styles.strong];
  return (
    <View style={[styles.line, isFromRight && styles.fromRight, isTotal && styles.total]}>
      {kind === 'checklist' && <Box isDone={isDone} />}
      {kind !== 'checklist' && lead !== undefined && (
        <Text style={[styles.text, styles.lead, isTime && styles.time, { minWidth: leadWidth }]}>
          {isFromRight && kind === 'numbered' ? FROM_RIGHT_MARK + lead : lead}
        </Text>
      )}
      <Text style={[look, styles.words, isFromRight && FROM_RIGHT, faceFromRight(text, look)]}>
        {text}
      </Text>
      {end !== undefined && <Text style={[styles.text, isTotal && styles.strong]}>{end}</Text>}
    </View>
  );
}

function Box({ isDone }: { isDone: boolean }) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <View style={[styles.circle, isDone && styles.filled]}>
      {isDone && <Icon fallback="checkmark" size={14} color={theme.colors.onAccent} />}
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  text: { ...brand.searchInput, fontSize: FONT_SIZE, lineHeight: 25, color: colors.text },
  large: { ...brand.largeTitle, color: colors.text },
  strong: { fontFamily: brand.secondaryStrong.fontFamily },
  lines: { gap: 6 },
  line: { flexDirection: 'row', columnGap: 12 },
  fromRight: { flexDirection: 'row-reverse' },
  // A long address breaks, rather than leave the picture.
  words: { flex: 1, minWidth: 0 },
  lead: { maxWidth: '45%', color: colors.secondary },
  time: { fontFamily: brand.secondaryStrong.fontFamily, color: colors.accentText },
  circle: { ...circle(20), marginTop: 2.5, borderWidth: 1.5, borderColor: colors.outline },
  filled: { borderColor: colors.accent, backgroundColor: colors.accent },
  done: { color: colors.doneText, textDecorationLine: 'line-through' },
  total: { marginTop: 4, paddingTop: 10, borderTopWidth: 1, borderColor: colors.divider },
}));
