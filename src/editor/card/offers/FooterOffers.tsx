import { Platform } from 'react-native';
import type { Block } from '@/model/records';
import { AisleLine } from './AisleLine';
import { CalendarLine } from './CalendarLine';
import { LockScreenLine } from './LockScreenLine';

type FooterOffersProps = { block: Block; editing: boolean };

/**
 * What the card offers to do with its note, under the text. No offer appears while the user writes.
 */
export function FooterOffers({ block, editing }: FooterOffersProps) {
  return (
    <>
      {!editing && <AisleLine block={block} />}
      {!editing && <CalendarLine block={block} />}
      {Platform.OS !== 'web' && <LockScreenLine block={block} editing={editing} />}
    </>
  );
}
