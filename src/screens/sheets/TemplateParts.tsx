import { Text, View } from 'react-native';
import { partLabel, partPeek } from '@/model/pages/templateParts';
import type { NoteTemplate, Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';

type TemplatePartsProps = {
  parts: readonly NoteTemplate[];
  /** Whether the template keeps no words: its parts are then marked as empty. */
  toFillIn: boolean;
};

/** Shows what a template will hold. */
export function TemplateParts({ parts, toFillIn }: TemplatePartsProps) {
  const styles = themed(useTheme());
  const font = useUIFont();
  if (parts.length === 0) {
    return (
      <Text style={[font('400', 15, 20), styles.list, styles.peek]}>
        This page is empty, so there’s nothing to keep yet.
      </Text>
    );
  }
  return (
    <View style={styles.list}>
      {parts.map(({ title, segments }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a template's notes have no ids.
        <View key={place} style={styles.note}>
          {title.trim() !== '' && (
            <Text numberOfLines={1} style={[font('600', 16, 21), styles.title]}>
              {visibleText(title)}
            </Text>
          )}
          {segments.map((segment) => (
            <Part key={segment.id} segment={segment} toFillIn={toFillIn} />
          ))}
        </View>
      ))}
    </View>
  );
}

function Part({ segment, toFillIn }: { segment: Segment; toFillIn: boolean }) {
  const styles = themed(useTheme());
  const font = useUIFont();
  const waits = toFillIn && segment.type !== 'divider';
  return (
    <View style={styles.part}>
      <Text style={[font('500', 13, 18), styles.kind]}>{partLabel(segment)}</Text>
      <Text numberOfLines={1} style={[font('400', 15, 20), styles.peek]}>
        {partPeek(segment) || (waits ? 'empty, to fill in' : '')}
      </Text>
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  list: { paddingHorizontal: 20, paddingVertical: 16, gap: 16 },
  note: { gap: 6 },
  title: { color: colors.text },
  part: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  kind: {
    flexShrink: 0,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 8,
    overflow: 'hidden',
    color: colors.accentSoftText,
    backgroundColor: colors.accentSoft,
  },
  peek: { flexShrink: 1, color: colors.secondary },
}));
