import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Sticker } from '@/brand/Sticker';
import { slapFor } from '@/model/play/slapFor';

/** A sticker with praise on a note whose list was just finished. */
export const Slap = ({ blockId, style }: { blockId: string; style: StyleProp<ViewStyle> }) => (
  <View style={style} aria-hidden>
    <Sticker label={slapFor(blockId)} tone="amber" tilt={-8} pop />
  </View>
);
