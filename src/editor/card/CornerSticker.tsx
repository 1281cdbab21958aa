import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { Sticker } from '@/brand/Sticker';
import { mirrored } from '@/editor/rows/mirrored';
import { type Sided, startsAtRight } from '@/editor/rows/rowSides';
import type { Block } from '@/model/records';
import { Slap, useSlapped } from '@/play/playful';

type CornerStickerProps = {
  blockId: string;
  isSaved: boolean;
  /** The note was saved while its card was on screen. */
  wasJustSaved: boolean;
  /** Where the note's title begins. The sticker is at the other end. */
  side: Sided;
};

/**
 * The sticker on the corner of a note's title. There is room for one: SAVED goes before one that
 * was slapped on for fun.
 */
export const CornerSticker = memo(
  ({ blockId, isSaved, wasJustSaved, side }: CornerStickerProps) => {
    const corner = mirrored(styles.corner, side);
    if (!isSaved) return <Slap blockId={blockId} style={corner} />;
    const tilt = startsAtRight(side) ? -TILT : TILT;
    return <Sticker label="SAVED" icon="bookmark" tilt={tilt} pop={wasJustSaved} style={corner} />;
  },
);

const TILT = 8;

/** Whether the note has a sticker. */
export const useHasSticker = ({ id, saved }: Pick<Block, 'id' | 'saved'>): boolean =>
  useSlapped(id) || saved;

const styles = StyleSheet.create({ corner: { position: 'absolute', top: -8, right: -4 } });
