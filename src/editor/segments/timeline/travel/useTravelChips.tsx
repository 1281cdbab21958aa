import { type ReactNode, useMemo } from 'react';
import type { TimelineTime } from '@/model/plans/timelineTime';
import { leaveByHint, leaveByLegs, legFromHere, type PlacePoint } from '@/model/plans/travelLegs';
import type { Page, TimelineRow } from '@/model/records';
import { position } from '@/platform/position';
import { shareAccess } from '@/sharing/shareAccess';
import { usePagePlaces } from '../usePagePlaces';
import { FromHereChip } from './FromHereChip';
import { LeaveByChip } from './LeaveByChip';
import { LeaveByHint } from './LeaveByHint';
import { useHere } from './useHere';

type TravelChips = {
  readonly before: (index: number) => ReactNode;
  readonly after: (index: number) => ReactNode;
};

/** Stands for the user's position until that is known. Only the destination is shown then. */
const SOMEWHERE: PlacePoint = { name: 'Here', latitude: 0, longitude: 0 };

/**
 * The travel chips between the rows of a timeline on a page, where these rows name the page's
 * places.
 */
export function useTravelChips(
  rows: readonly TimelineRow[],
  page: Page | undefined,
  time: TimelineTime | null,
): TravelChips {
  const places = usePagePlaces(page);
  const { here, state, locate } = useHere();

  const isToday = time !== null && page !== undefined;
  const { startHint } = time ?? {};
  const minute = Math.floor(time?.minute ?? 0);
  const labels = time?.labels.join('\n');
  // Rows of other days get a blank label, so that the next place is one of today.
  const todays = useMemo(() => withLabels(rows, labels?.split('\n') ?? []), [rows, labels]);
  const legs = useMemo(
    () => (isToday ? leaveByLegs(todays, places, startHint) : []),
    [isToday, todays, places, startHint],
  );
  const fromHere = useMemo(
    () => (isToday ? legFromHere(here ?? SOMEWHERE, todays, places, minute, startHint) : null),
    [isToday, here, todays, places, minute, startHint],
  );
  const hint = useMemo(
    () => (page && takesPlaces(page) ? leaveByHint(rows, places, page.date?.from) : null),
    [page, rows, places],
  );

  return {
    before: (index) => {
      if (index !== fromHere?.to) return null;
      if (here) return <LeaveByChip leg={fromHere} />;
      const place = fromHere.destination.name;
      return <FromHereChip place={place} state={state} onPress={() => void locate()} />;
    },
    after: (index) => {
      const leg = legs.find(({ from }) => from === index);
      if (leg) return <LeaveByChip leg={leg} />;
      if (!page || index !== hint || index + 1 === fromHere?.to) return null;
      return <LeaveByHint pageId={page.id} rowText={rows[index]?.text ?? ''} />;
    },
  };
}

const withLabels = (rows: readonly TimelineRow[], labels: readonly string[]) =>
  rows.map((row, index) => ({ ...row, label: labels[index] ?? '' }));

/** Whether a place can be found for the page's day, and added to it. */
const takesPlaces = (page: Page) =>
  position.findsPlaces && page.date !== undefined && shareAccess(page.shared) === 'full';
