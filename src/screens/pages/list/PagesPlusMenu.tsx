import { router } from 'expo-router';
import { useState } from 'react';
import { useAccent, useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { MaterialMenu, type MenuItem } from '@/ui/menu/MaterialMenu';
import { Touchable } from '@/ui/Touchable';
import { newPage } from '../newPage';

const WAYS: readonly MenuItem[] = [
  { key: 'page', label: 'New page', icon: 'file-outline', onPress: newPage },
  {
    key: 'folder',
    label: 'New folder',
    icon: 'folder-plus-outline',
    onPress: () => router.push('/new-folder'),
  },
];

/** The ways to add to the pages. */
export function PagesPlusMenu() {
  const { colors } = useTheme();
  const accent = useAccent();
  const [open, setOpen] = useState(false);
  return (
    <MaterialMenu open={open} onClose={() => setOpen(false)} items={WAYS}>
      <Touchable
        role="button"
        aria-label="Add a page"
        accessibilityHint="New page or a new folder"
        aria-haspopup="menu"
        aria-expanded={open}
        hitSlop={4}
        ripple="rgba(255,255,255,0.25)"
        onPress={() => setOpen(true)}
        style={{
          width: 40,
          height: 40,
          borderRadius: 20,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: accent,
        }}
      >
        <Icon fallback="add" size={24} color={colors.onAccent} />
      </Touchable>
    </MaterialMenu>
  );
}
