import { useRouter } from 'expo-router';
import type { MoveTarget } from '@/model/pages/moveNoteToPage';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useBatches } from '@/ui/scroll/useBatches';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { newPage } from '../pages/newPage';
import { startSectionOnPage } from '../pages/startSectionOnPage';
import { PageTargets, usePageTargets } from './PageTargets';

/** How long the sheet takes to close. Earlier, it would hide how the page opens. */
const CLOSED_MS: Millis = 300;

/** Asks for a page, and begins a new note on it. */
export function AddToPageSheet() {
  const router = useRouter();
  const pages = usePageTargets();
  const { limit, ...scroll } = useBatches(pages.length, 20, 40);
  const start = (target: MoveTarget) => {
    router.back();
    after(CLOSED_MS, () => ('newPage' in target ? newPage() : startSectionOnPage(target.pageId)));
  };
  return (
    <CancelSheet title="Add to a Page" scroll={scroll}>
      <PageTargets newPage={{ label: 'New page' }} pages={pages.slice(0, limit)} onChoose={start} />
    </CancelSheet>
  );
}
