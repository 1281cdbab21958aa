import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { Sticker } from '@/brand/Sticker';
import type { Block } from '@/model/records';
import { Slap, useSlapped } from '@/play/playful';

type CornerStickerProps = {
  blockId: string;
  isSaved: boolean;
  /** The note was saved while its card was on screen. */
  wasJustSaved: boolean;
};

/**
 * The sticker on the corner of a note's title. There is room for one: SAVED goes before one that
 * was slapped on for fun.
 */
export const CornerSticker = memo(({ blockId, isSaved, wasJustSaved }: CornerStickerProps) => (
  <>
    {isSaved && <Sticker label="SAVED" icon="bookmark" pop={wasJustSaved} style={styles.corner} />}
    {!isSaved && <Slap blockId={blockId} style={styles.corner} />}
  </>
));

/** Whether the note has a sticker. */
export const useHasSticker = ({ id, saved }: Pick<Block, 'id' | 'saved'>): boolean =>
  useSlapped(id) || saved;

const styles = StyleSheet.create({ corner: { position: 'absolute', top: -8, right: -4 } });
