import type { Block, Segment } from '@/model/records';

/** A tap on these does something else than open the note for writing. */
const isBusy = ({ type }: Segment) => type === 'link' || type === 'location' || type === 'photo';

const isBlank = (segment: Segment) => segment.type === 'text' && !segment.text.trim();

/** Whether nothing under the title of a note can be tapped to write in it. */
export const leavesNothingToTap = ({ segments }: Pick<Block, 'segments'>): boolean =>
  segments.some(isBusy) && segments.every((segment) => isBusy(segment) || isBlank(segment));
