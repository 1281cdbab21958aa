import type { ReactNode } from 'react';
import { View } from 'react-native';
import { toggleItem } from '@/editor/edits/rowEdits';
import { mirrored } from '@/editor/rows/mirrored';
import { RowField } from '@/editor/rows/RowField';
import { focusKeys } from '@/model/notes/focusKeys';
import { useUI } from '@/state/useUI';
import { useVoice } from '@/voice/say';
import { sillyPlaceholder } from '@/voice/voice';
import { LIST_WORDS, type ListRowProps, listRow } from './listRow';
import { Marker } from './Marker';

/** A list item while the note is written. */
export function WrittenItem({
  handle,
  kind,
  item,
  fontScale,
  ...place
}: ListRowProps & { handle: ReactNode }) {
  const { blockId, index } = place;
  const { itemPlaceholders } = useVoice();
  const focused = useUI((ui) => ui.focusedKey === focusKeys.item(item.id));
  const words = LIST_WORDS[kind];
  return (
    <View style={mirrored(listRow.row, item)}>
      <Marker
        kind={kind}
        index={index}
        item={item}
        focused={focused}
        fontScale={fontScale}
        onToggle={() => toggleItem(blockId, item.id)}
      />
      <RowField
        {...place}
        row={item}
        words={{ ...words, first: sillyPlaceholder(itemPlaceholders, item.id, words.first) }}
        moves="item"
        done={kind === 'checklist' && item.done}
      />
      {handle}
    </View>
  );
}
