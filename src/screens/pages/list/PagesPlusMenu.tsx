import { router } from 'expo-router';
import { useState } from 'react';
import { NOTHING_UNDER_REVIEW, useImport } from '@/import/entry/useImport';
import { failMessage } from '@/import/failMessage';
import { reader } from '@/platform/reader';
import { scanPaper } from '@/surfaces/arrivals/scanPaper';
import { useAccent, useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { tell } from '@/ui/dialog/dialog';
import { Icon } from '@/ui/Icon';
import { MaterialMenu, type MenuItem } from '@/ui/menu/MaterialMenu';
import { Touchable } from '@/ui/Touchable';
import { useAnswer } from '@/ui/useAnswer';
import { newPage } from '../newPage';

const NEW_PAGE: MenuItem = {
  key: 'page',
  label: 'New page',
  icon: 'file-outline',
  onPress: newPage,
};
const SCAN: MenuItem = {
  key: 'scan',
  label: 'Scan to page',
  icon: 'scan-helper',
  onPress: () => void scan(),
};
const OTHERS: readonly MenuItem[] = [
  {
    key: 'import',
    label: 'Import file or link',
    icon: 'download-outline',
    onPress: () => router.push('/import'),
  },
  {
    key: 'folder',
    label: 'New folder',
    icon: 'folder-plus-outline',
    onPress: () => router.push('/new-folder'),
  },
];

async function scan(): Promise<void> {
  try {
    const doc = await scanPaper();
    if (!doc) return;
    // The review screen makes the proposal, so that the code for that isn't in the browser's first
    // bundle.
    useImport.setState({ ...NOTHING_UNDER_REVIEW, doc });
    router.push('/import-review');
  } catch (error) {
    void tell('Couldn’t read the scan', failMessage(error, 'Try again in a moment.'));
  }
}

/** The ways to add to the pages. */
export function PagesPlusMenu() {
  const { colors } = useTheme();
  const accent = useAccent();
  const [open, setOpen] = useState(false);
  const canScan = useAnswer(reader.isScanAvailable);
  const ways = [NEW_PAGE, ...(canScan ? [SCAN] : []), ...OTHERS];
  return (
    <MaterialMenu open={open} onClose={() => setOpen(false)} items={ways}>
      <Touchable
        role="button"
        aria-label="Add a page"
        accessibilityHint="New page, scan, import or a new folder"
        aria-haspopup="menu"
        aria-expanded={open}
        hitSlop={4}
        ripple="rgba(255,255,255,0.25)"
        onPress={() => setOpen(true)}
        style={{ ...circle(40), backgroundColor: accent }}
      >
        <Icon fallback="add" size={24} color={colors.onAccent} />
      </Touchable>
    </MaterialMenu>
  );
}
