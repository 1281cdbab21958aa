import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, useColorScheme, View } from 'react-native';
import { own } from '@/model/own';
import type { WidgetSetupProps } from '@/platform/widgets/types';
import { useNotes } from '@/state/useNotes';
import { flushSaves, startPersistence } from '@/storage/persistence';
import { type PageWidgetChoice, pageWidgetChoices } from '@/surfaces/snapshots/pageSnapshot';
import { draw } from './render';

// The phone shows this screen by itself, without the rest of the application and its theme.
const LIGHT = {
  screen: '#F8FAFC',
  row: '#FFFFFF',
  ink: '#0F1115',
  secondary: '#5B6472',
  accent: '#2563EB',
};
const DARK = {
  screen: '#0B1423',
  row: '#15213A',
  ink: '#FFFFFF',
  secondary: '#98A2B3',
  accent: '#7AA5F8',
};

/** Chooses the page that one widget shows. */
export function PageWidgetSetup({ widget, draw: show, end }: WidgetSetupProps) {
  const colors = useColorScheme() === 'dark' ? DARK : LIGHT;
  const widgetId = String(widget.widgetId);
  const [choices, setChoices] = useState<readonly PageWidgetChoice[]>();
  const chosen = useNotes(({ settings }) => own(settings.pageWidgets, widgetId));
  const [failed, setFailed] = useState(false);

  useEffect(() => {
    startPersistence().then(
      () => setChoices(pageWidgetChoices(useNotes.getState().data)),
      () => {},
    );
  }, []);

  const choose = async (pageId: string) => {
    const { settings, updateSettings } = useNotes.getState();
    updateSettings({ pageWidgets: { ...settings.pageWidgets, [widgetId]: pageId } });
    try {
      await flushSaves();
    } catch {
      setFailed(true);
      return;
    }
    setFailed(false);
    show(draw('Page', widget));
    end('ok');
  };

  return (
    <View role="main" style={[styles.screen, { backgroundColor: colors.screen }]}>
      <Text role="heading" style={[styles.title, { color: colors.ink }]}>
        Choose a page
      </Text>
      <Text style={[styles.text, { color: colors.secondary }]}>
        The widget shows the start of it. Tap the widget to open the page.
      </Text>
      {failed && (
        <Text role="alert" style={[styles.text, { color: colors.ink }]}>
          Vellumary couldn’t save your choice. If your phone is nearly full, free up some space,
          then pick again.
        </Text>
      )}
      <ScrollView style={styles.list} contentContainerStyle={styles.rows}>
        {choices?.length === 0 && (
          <Text style={{ color: colors.secondary }}>
            No pages yet. Make one in Vellumary, then add the widget again.
          </Text>
        )}
        {choices?.map((page) => (
          <Choice
            key={page.id}
            page={page}
            colors={colors}
            isChosen={page.id === chosen}
            onPress={() => void choose(page.id)}
          />
        ))}
      </ScrollView>
      <Pressable role="button" onPress={() => end('cancel')} style={styles.cancel}>
        <Text style={[styles.cancelText, { color: colors.accent }]}>Cancel</Text>
      </Pressable>
    </View>
  );
}

type ChoiceProps = {
  page: PageWidgetChoice;
  colors: typeof LIGHT;
  isChosen: boolean;
  onPress: () => void;
};

function Choice({ page: { title, emoji, locked }, colors, isChosen, onPress }: ChoiceProps) {
  return (
    <Pressable
      role="button"
      aria-label={`${title}${locked ? ', locked' : ''}${isChosen ? ', chosen' : ''}`}
      aria-selected={isChosen}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { backgroundColor: colors.row, borderColor: isChosen ? colors.accent : colors.row },
        pressed && styles.pressed,
      ]}
    >
      <Text style={styles.emoji}>{emoji ?? '📄'}</Text>
      <View style={styles.name}>
        <Text numberOfLines={1} style={[styles.pageTitle, { color: colors.ink }]}>
          {title}
        </Text>
        {locked && (
          <Text style={[styles.detail, { color: colors.secondary }]}>
            Locked: the widget shows its title only
          </Text>
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: 16, paddingTop: 48, paddingBottom: 16, gap: 8 },
  title: { fontSize: 24, fontWeight: '600' },
  text: { fontSize: 15 },
  list: { flex: 1, marginTop: 8 },
  rows: { gap: 8, paddingBottom: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    padding: 12,
    borderWidth: 2,
    borderRadius: 14,
  },
  pressed: { opacity: 0.6 },
  emoji: { fontSize: 22 },
  name: { flex: 1, gap: 2 },
  pageTitle: { fontSize: 16 },
  detail: { fontSize: 13 },
  cancel: { alignSelf: 'flex-end', minHeight: 48, paddingHorizontal: 12, justifyContent: 'center' },
  cancelText: { fontSize: 15, fontWeight: '600' },
});
