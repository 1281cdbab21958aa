import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { own } from '@/model/own';
import { allTags, isSameTag, normalizeTag, withoutTag, withTag } from '@/model/pages/tags';
import { perRecord } from '@/model/perRecord';
import type { NoteData } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Chip } from '@/ui/Chip';
import { selectionAsync } from '@/ui/haptics';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { TextField } from '@/ui/text/TextField';
import { useInBackground } from '@/ui/timing/useInBackground';
import { useOnUnmountOrClose } from '@/ui/timing/useOnUnmountOrClose';

const MAX_OFFERS = 8;
const NO_TAGS: readonly string[] = [];

const tagsInUse = perRecord((pages: NoteData['pages']) => allTags(Object.values(pages)));

/** The tags of a page: a tap takes one away, and those of other pages are offered. */
export function TagEditor({ pageId }: { pageId: string }) {
  const { colors } = useTheme();
  const font = useUIFont();
  const [typed, setTyped] = useState('');
  const tags = useNotes(({ data }) => own(data.pages, pageId)?.tags) ?? NO_TAGS;
  const inUse = useNotes(({ data }) => tagsInUse(data.pages));
  const offers = inUse
    .filter(({ tag }) => !tags.some((own) => isSameTag(own, tag)))
    .slice(0, MAX_OFFERS);

  const change = (next: readonly string[]) => {
    if (next === tags) return;
    void selectionAsync();
    useNotes.getState().updatePage(pageId, { tags: next });
  };
  const add = (text: string) => {
    change(withTag(tags, text));
    setTyped('');
  };
  /** A comma ends a tag, as Return does. */
  const type = (text: string) => {
    const ended = text.split(',');
    setTyped((ended.pop() ?? '').trimStart());
    change(ended.reduce(withTag, tags));
  };
  useOnUnmountOrClose(() => add(typed));
  useInBackground(() => {
    const { updatePage } = useNotes.getState();
    const kept = withTag(tags, typed);
    if (kept === tags) return () => {};
    updatePage(pageId, { tags: kept });
    return () => {
      const now = own(useNotes.getState().data.pages, pageId)?.tags;
      updatePage(pageId, { tags: withoutTag(now, normalizeTag(typed)) });
    };
  });
  const take = (offer: string) => {
    change(withTag(tags, offer));
    // An offer that begins like the typed text completes it. Otherwise the text is another tag, and
    // stays.
    if (offer.toLowerCase().startsWith(normalizeTag(typed).toLowerCase())) setTyped('');
  };

  return (
    <View style={styles.editor}>
      <View style={styles.line}>
        {tags.map((tag) => (
          <Chip
            key={tag}
            text={`#${tag}`}
            icon="close"
            accessibilityLabel={`${tag}, remove tag`}
            onPress={() => change(withoutTag(tags, tag))}
          />
        ))}
        <TextField
          aria-label="Add a tag"
          value={typed}
          onChangeText={type}
          onSubmitEditing={() => add(typed)}
          submitBehavior="submit"
          returnKeyType="done"
          autoCapitalize="words"
          placeholder={tags.length > 0 ? 'Add a tag' : 'Add a tag, like Work'}
          placeholderTextColor={colors.secondary}
          style={[font('400', 16), styles.field, { color: colors.text }]}
        />
      </View>
      {offers.length > 0 && (
        <RovingGroup role="group" aria-label="Tags of other pages" style={styles.line}>
          {offers.map(({ tag }) => (
            <Chip
              key={tag}
              outlined
              text={`+ ${tag}`}
              accessibilityLabel={`Add tag ${tag}`}
              onPress={() => take(tag)}
            />
          ))}
        </RovingGroup>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  editor: { gap: 10, paddingHorizontal: 20, paddingVertical: 12 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  field: { flexGrow: 1, minWidth: 160, minHeight: 44, paddingHorizontal: 4 },
});
