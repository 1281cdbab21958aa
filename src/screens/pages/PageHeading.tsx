import { View } from 'react-native';
import { Field } from '@/editor/field/Field';
import { inOneLine } from '@/editor/rows/rowWords';
import type { Page } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';

/** The page's own words, above its notes. */
export function PageHeading({ page }: { page: Page }) {
  const { brand } = useTheme();
  const { id, title, subtitle } = page;
  const { updatePage } = useNotes.getState();
  return (
    <View style={{ paddingTop: 12, gap: 6 }}>
      <Field
        returnSubmits
        focusKey={`page-title:${id}`}
        value={title}
        placeholder="Tap to add a title"
        accessibilityLabel="Page title"
        style={brand.archiveTitle}
        onChangeText={(text) => updatePage(id, { title: inOneLine(text) })}
      />
      <Field
        returnSubmits
        focusKey={`page-subtitle:${id}`}
        value={subtitle}
        placeholder="Add a line, like who and when"
        accessibilityLabel="Subtitle"
        style={brand.todayDate}
        onChangeText={(text) => updatePage(id, { subtitle: inOneLine(text) })}
      />
    </View>
  );
}
