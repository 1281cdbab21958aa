import { router } from 'expo-router';
import { startBlockOnToday } from '@/editor/edits/editSession';
import { offerRemoval } from '@/editor/edits/offerRemoval';
import { mayWrite, writeTick } from '@/editor/edits/writeNote';
import {
  type LinkTarget,
  pageLink,
  type QuickAddKind,
  quickAddKind,
  quickAddText,
  systemLink,
  tickLink,
} from '@/model/arrivals/appLinks';
import { findItemToTick } from '@/model/arrivals/findItemToTick';
import { pinnedBlockIds } from '@/model/notes/noteLists';
import { own } from '@/model/own';
import { visibleText } from '@/model/text/inlineMarks';
import { todayKey } from '@/model/time/dayKey';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { addTextToToday } from '@/surfaces/arrivals/toToday';
import { openAmongPages } from '@/ui/openAmongPages';
import { showTab } from '@/ui/showTab';
import { handlePageLink } from './handlePageLink';

const ANSWER = { durationMs: 5000 };

/** Returns a function that does what a link asks for, or undefined for a link that only has a path. */
export function linkAction(link: string): (() => void) | undefined {
  const target = systemLink(link);
  if (target) return () => goTo(target);
  const item = tickLink(link);
  if (item) return () => tick(item);
  const page = pageLink(link);
  if (page) return () => void handlePageLink(page);
  const kind = quickAddKind(link);
  return kind && (() => addToToday(kind, quickAddText(link)));
}

function goTo(target: LinkTarget): void {
  if (target.go === 'add-to-page') {
    router.navigate('/add-to-page');
  } else if (target.go === 'page') {
    if (own(useNotes.getState().data.pages, target.pageId)) openAmongPages(target.pageId);
  } else if (target.day === todayKey()) {
    showTab('/');
  } else {
    const params = { date: target.day, ...(target.blockId && { block: target.blockId }) };
    router.navigate({ pathname: '/(tabs)/(calendar)/day/[date]', params }, { withAnchor: true });
  }
}

function tick(text: string): void {
  showTab('/');
  const { data } = useNotes.getState();
  const found = findItemToTick(data, todayKey(), text, pinnedBlockIds(data));
  if (!found) {
    const message = `Couldn’t find “${text}” on today’s lists`;
    useUI.getState().showToast({ kind: 'info', message, durationMs: 4500 });
    return;
  }
  const { blockId, itemId } = found;
  if (!mayWrite(blockId)) return;
  const tickAs = (done: boolean) => writeTick({ blockId, itemId, done });
  tickAs(true);
  offerUndo(`Ticked ${visibleText(found.text)} ✓`, () => tickAs(false), ANSWER);
}

function addToToday(kind: QuickAddKind, text?: string): void {
  showTab('/');
  if (!text) {
    startBlockOnToday(kind);
    return;
  }
  offerRemoval('Added to Today', [addTextToToday(text)], ANSWER);
}
