import { Platform } from 'react-native';
import type { Block } from '@/model/records';
import { AisleLine } from './AisleLine';
import { CalendarLine } from './CalendarLine';
import { LockScreenLine } from './LockScreenLine';

type FooterOffersProps = { block: Block; editing: boolean };

/** What the card offers to do with its note, under the text. Nobody is disturbed while writing. */
export function FooterOffers({ block, editing }: FooterOffersProps) {
  return (
    <>
      {!editing && <AisleLine block={block} />}
      {!editing && <CalendarLine block={block} />}
      {Platform.OS !== 'web' && <LockScreenLine block={block} editing={editing} />}
    </>
  );
}
