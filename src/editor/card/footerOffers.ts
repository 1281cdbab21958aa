import type { ComponentType } from 'react';
import type { Block } from '@/model/records';

export type FooterOfferProps = { readonly block: Block; readonly editing: boolean };

/** What the card offers to do with its note, under the text and in this order. */
export const FOOTER_OFFERS: readonly ComponentType<FooterOfferProps>[] = [];
