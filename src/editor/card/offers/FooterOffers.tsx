import type { Block } from '@/model/records';
import { AisleLine } from './AisleLine';
import { CalendarLine } from './CalendarLine';

type FooterOffersProps = { block: Block; editing: boolean };

/** What the card offers to do with its note, under the text. Nobody is disturbed while writing. */
export function FooterOffers({ block, editing }: FooterOffersProps) {
  if (editing) return null;
  return (
    <>
      <AisleLine block={block} />
      <CalendarLine block={block} />
    </>
  );
}
