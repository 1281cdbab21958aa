import { formatPageDate, relativeDay } from '@/model/pages/pageDate';
import { editedText, pageEditedAt } from '@/model/pages/pageFigures';
import { nextOnPage } from '@/model/plans/nextOnPage';
import type { NoteData, Page } from '@/model/records';
import { joinParts } from '@/model/text/joinParts';
import { dayKeyFor } from '@/model/time/dayKey';
import { shareAccess } from '@/sharing/shareAccess';
import { whoShares } from '@/sharing/shareLook';

// The small line that a list shows of a page.

/** 'Mon 2 Mar · Next: Lunch', 'Mon 2 Mar · in 4 days' or 'Edited yesterday' */
export function rowText(data: NoteData, page: Page, now: Date): string {
  const { date } = page;
  if (!date) return withAccess(page, editedText(pageEditedAt(data, page.id), now));
  const today = dayKeyFor(now);
  const next = nextOnPage(data, page, now);
  const where = next ? `Next: ${next}` : relativeDay(date, today);
  return withAccess(page, joinParts(formatPageDate(date, today), where));
}

/** 'Mon 2 Mar · edited yesterday' or 'Edited yesterday · with Anna, Tom' */
export function cardText(data: NoteData, page: Page, now: Date): string {
  const edited = editedText(pageEditedAt(data, page.id), now);
  const text = page.date
    ? joinParts(
        formatPageDate(page.date, dayKeyFor(now)),
        edited.charAt(0).toLowerCase() + edited.slice(1),
      )
    : joinParts(edited, page.shared ? whoShares(page.shared) || 'shared' : 'only you');
  return withAccess(page, text);
}

const withAccess = ({ shared }: Page, text: string) =>
  shareAccess(shared) === 'read' ? `${text} · read-only` : text;
