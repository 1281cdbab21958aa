import { useState } from 'react';
import { showTimelineLabels } from '@/model/plans/timelineMinutes';
import type { TimelineRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { useTheme } from '@/theme/useTheme';
import { MaterialMenu } from '@/ui/menu/MaterialMenu';
import { OutlinedField } from '@/ui/sheet/OutlinedField';

type FromRowProps = {
  rows: readonly TimelineRow[];
  index: number;
  onChange: (index: number) => void;
};

/** Lets the user choose the first row whose time moves. */
export function FromRow({ rows, index, onChange }: FromRowProps) {
  const { colors } = useTheme();
  const [open, setOpen] = useState(false);
  const labels = showTimelineLabels(rows.map(({ label }) => label));
  const names = rows.map(({ text }, place) =>
    [visibleText(text).trim() || 'Row', labels[place]].filter(Boolean).join(' · '),
  );
  return (
    <MaterialMenu
      open={open}
      onClose={() => setOpen(false)}
      items={rows.map(({ id }, place) => ({
        key: id,
        label: names[place] ?? '',
        selected: place === index,
        onPress: () => onChange(place),
      }))}
    >
      <OutlinedField
        label="From"
        value={names[index] ?? 'Row'}
        surface={colors.sheet}
        onPress={() => setOpen(true)}
      />
    </MaterialMenu>
  );
}
