import type { ProposalPart } from '../parts';
import type { ProposalSection } from '../proposal';

type Collected<Found> = {
  /** Returns whether the part's heading became the title of the note. */
  readonly take: (found: Found, part: ProposalPart) => boolean;
  readonly sections: () => readonly ProposalSection[];
};

/**
 * Collects what a document says of one matter, such as its calls or its bookings, wherever it stands. A
 * part whose heading is about the matter gets a note of its own, and all else comes into one.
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
