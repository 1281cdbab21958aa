import { Text, View } from 'react-native';
import type { TimelinePush } from '@/model/plans/shiftTimeline';
import { showTimelineLabels } from '@/model/plans/timelineMinutes';
import type { TimelineRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

type PushPreviewProps = {
  rows: readonly TimelineRow[];
  push: TimelinePush;
  /** The first row whose time moves. */
  first: number;
};

/** Which times change, and to what. */
export function PushPreview({ rows, push, first }: PushPreviewProps) {
  const styles = themed(useTheme());
  const before = showTimelineLabels(rows.map(({ label }) => label));
  const after = showTimelineLabels(push.rows.map(({ label }) => label));
  return (
    <View role="list">
      {push.preview.slice(first).map(({ index, moved }) => {
        const text = visibleText(rows[index]?.text ?? '').trim();
        const from = before[index];
        const to = after[index];
        const spoken = moved ? `${from} becomes ${to}` : `stays ${from}`;
        return (
          <View
            key={rows[index]?.id}
            accessible
            role="listitem"
            aria-label={`${text || 'Row'}: ${spoken}`}
            style={styles.row}
          >
            <Text style={[styles.time, moved && styles.old]}>{from}</Text>
            {moved && <Text style={[styles.time, styles.new]}>{to}</Text>}
            <Text numberOfLines={1} style={styles.text}>
              {text}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 36 },
  time: { fontSize: 15, color: colors.text },
  old: { color: colors.secondary, textDecorationLine: 'line-through' },
  new: { fontWeight: '600', color: colors.accentText },
  text: { flex: 1, fontSize: 15, color: colors.text },
}));
