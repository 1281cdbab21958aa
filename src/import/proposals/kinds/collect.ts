import type { ProposalPart } from '../parts';
import type { ProposalSection } from '../proposal';

type Collected<Found> = {
  /** Returns whether the part's heading became the title of the note. */
  readonly take: (found: Found, part: ProposalPart) => boolean;
  readonly sections: () => readonly ProposalSection[];
};

/**
 * Collects everything of one kind from the whole document, such as call times or bookings. A part with a matching
 * heading becomes a note of its own, and everything else one note together.
 */
export function collect<Found>(
  title: string,
  isHeading: (heading: string) => boolean,
  sectionOf: (title: string, found: readonly Found[]) => ProposalSection,
): Collected<Found> {
  const notes = new Map<ProposalPart | null, Found[]>();
  return {
    take(found, part) {
      const isTitle = part.heading !== undefined && isHeading(part.heading);
      const key = isTitle ? part : null;
      const note = notes.get(key);
      if (note) note.push(found);
      else notes.set(key, [found]);
      return isTitle;
    },
    sections: () => [...notes].map(([part, found]) => sectionOf(part?.heading ?? title, found)),
  };
}
