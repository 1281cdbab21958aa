import { router } from 'expo-router';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { beginEdit } from '@/editor/edits/editSession';
import { focusKeys } from '@/model/notes/focusKeys';
import { own } from '@/model/own';
import { dismissKeyboard } from '@/platform/keyboard';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { selectionAsync } from '@/ui/haptics';
import { Icon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';
import { useFewWords } from '@/ui/window/useNarrow';
import { putNoteOnPage } from './addNoteOnPage';
import { askForPageDate } from './DateChip';
import { type BuiltInPreset, gridPresets, PRESET_DATE_MODES } from './gridPresets';
import { nameByKeyboard } from './newPage';

/** Templates to start an empty page from. */
export function StartFrom({ pageId }: { pageId: string }) {
  const styles = themed(useTheme());
  const [presets] = useState(gridPresets);
  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} style={styles.title}>
        START FROM
      </Text>
      <View style={styles.grid}>
        {presets.map((preset) => (
          <PresetTile key={preset.id} preset={preset} onPress={() => start(pageId, preset)} />
        ))}
      </View>
      <CustomTemplates pageId={pageId} />
    </View>
  );
}

function CustomTemplates({ pageId }: { pageId: string }) {
  const theme = useTheme();
  const styles = themed(theme);
  const count = useNotes(({ settings }) => settings.userPresets.length);
  const open = () => {
    dismissKeyboard();
    router.push({ pathname: '/templates', params: { id: pageId } });
  };
  return (
    <Touchable
      role="button"
      aria-label={count > 0 ? `Custom Templates, ${count}` : 'Custom Templates'}
      style={styles.custom}
      onPress={open}
    >
      <Icon fallback="star" size={16} color={theme.colors.accentText} />
      <Text style={styles.customName}>
        {count > 0 ? `Custom Templates · ${count}` : 'Custom Templates'}
      </Text>
    </Touchable>
  );
}

function PresetTile({ preset, onPress }: { preset: BuiltInPreset; onPress: () => void }) {
  const theme = useTheme();
  const styles = themed(theme);
  const { id, md, name } = preset;
  const isBlank = id === BLANK;
  const hasFewWords = useFewWords();
  const ink = isBlank ? theme.colors.accentSoftText : theme.colors.text;
  return (
    <Touchable
      role="button"
      aria-label={`Start from ${name}`}
      style={[styles.tile, hasFewWords && styles.line, isBlank && styles.blank]}
      onPress={onPress}
    >
      <Icon md={md} size={24} color={ink} />
      <Text numberOfLines={hasFewWords ? undefined : 1} style={[styles.name, { color: ink }]}>
        {name}
      </Text>
    </Touchable>
  );
}

const BLANK = 'blank';

function start(pageId: string, { id, blocks }: BuiltInPreset): void {
  void selectionAsync();
  const { applyPreset, updatePage, data } = useNotes.getState();
  const hasTitle = own(data.pages, pageId)?.title !== '';
  if (id === BLANK) {
    const note = putNoteOnPage(pageId, 0);
    const text = note?.segments[0];
    if (hasTitle && text) beginEdit(note.id, note.dayKey, focusKeys.seg(text.id));
    else useUI.getState().requestFocus(focusKeys.pageTitle(pageId));
  } else {
    dismissKeyboard();
    applyPreset(pageId, blocks);
    // Headings of the template, such as "Itinerary", would be suggested as the page's title.
    updatePage(pageId, { titleHintOff: true });
    const mode = PRESET_DATE_MODES.get(id);
    if (mode) askForPageDate(pageId, mode);
    else if (!hasTitle) nameByKeyboard(pageId);
  }
}

const themed = makeStyles(({ brand, colors }) => ({
  section: { gap: 12, userSelect: 'none' },
  title: { ...brand.metadataMedium, letterSpacing: 0.6, color: colors.secondary },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  tile: {
    // Wide enough that only three fit in a row.
    flexBasis: '28%',
    flexGrow: 1,
    height: 84,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
  },
  line: {
    flexBasis: '100%',
    flexDirection: 'row',
    justifyContent: 'flex-start',
    height: 'auto',
    minHeight: 48,
    gap: 12,
    paddingHorizontal: 16,
  },
  blank: { borderColor: colors.accent, backgroundColor: colors.accentSoft },
  name: { ...brand.address },
  custom: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 22,
  },
  customName: { ...brand.metadataMedium, color: colors.accentText },
}));
