import { View } from 'react-native';
import { changeLink, removeSegment, writeBelow } from '@/editor/edits/segmentEdits';
import { Field } from '@/editor/field/Field';
import { focusKeys } from '@/model/notes/focusKeys';
import type { LinkSegment } from '@/model/records';
import { useAccentInk, useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { RemoveButton } from '../RemoveButton';

/** Keeps the spaces between words, for users who type words instead of an address. */
const trimLink = (typed: string, before: string) =>
  before && typed === `${before} ` ? typed : typed.trim();

/** Where the address of a link is typed or pasted. */
export function LinkField({ blockId, seg }: { blockId: string; seg: LinkSegment }) {
  const { content } = useTheme();
  const accent = useAccentInk();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 10 }}>
      <Icon fallback="link" size={16} color={accent} />
      <Field
        returnSubmits
        focusKey={focusKeys.link(seg.id)}
        value={seg.url}
        placeholder="Paste a link"
        accessibilityLabel="Link"
        autoCapitalize="none"
        autoCorrect={false}
        spellCheck={false}
        keyboardType="url"
        style={[content.body, { flex: 1 }]}
        onChangeText={(typed) => changeLink(blockId, seg.id, trimLink(typed, seg.url))}
        onReturn={() => writeBelow(blockId, seg.id)}
        onBackspaceEmpty={() => removeSegment(blockId, seg.id)}
      />
      <RemoveButton blockId={blockId} segId={seg.id} label="link" icon="close" />
    </View>
  );
}
