import { useState } from 'react';
import { Pressable, Text } from 'react-native';
import type { PagesSort } from '@/model/settings';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { MaterialMenu } from '@/ui/menu/MaterialMenu';

const LABELS: Readonly<Record<PagesSort, string>> = { date: 'Date', edited: 'Edited', az: 'A–Z' };
const SORTS = ['date', 'edited', 'az'] as const;

/** Says how the pages are sorted, and lets the user choose. */
export function SortMenu({ value }: { value: PagesSort }) {
  const styles = themed(useTheme());
  const [open, setOpen] = useState(false);
  const items = SORTS.map((sort) => ({
    key: sort,
    label: LABELS[sort],
    selected: sort === value,
    onPress: () => useNotes.getState().updateSettings({ pagesSort: sort }),
  }));
  return (
    <MaterialMenu open={open} onClose={() => setOpen(false)} items={items}>
      <Pressable
        role="button"
        aria-label={`Sort: ${LABELS[value]}`}
        aria-haspopup="menu"
        aria-expanded={open}
        hitSlop={8}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <Text style={styles.text}>{`Sort: ${LABELS[value]} ▾`}</Text>
      </Pressable>
    </MaterialMenu>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  button: { minHeight: 32, justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  text: { ...brand.address, color: colors.accentText },
}));
