import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, useColorScheme, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { own } from '@/model/own';
import type { WidgetSetupProps } from '@/platform/widgets/types';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { flushSaves, startPersistence } from '@/storage/persistence';
import { shutApp } from '@/surfaces/appLock/appLock';
import { LockGate } from '@/surfaces/appLock/LockGate';
import { type PageWidgetChoice, pageWidgetChoices } from '@/surfaces/snapshots/pageSnapshot';
import { ThemeProvider } from '@/theme/ThemeProvider';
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

/** Lets the user choose the page that a widget shows. If the application has a lock, they must unlock it first. */
export function PageWidgetSetup(props: WidgetSetupProps) {
  const [isReady, setReady] = useState(false);
  const isLocked = useUI((ui) => ui.appLocked);
  useEffect(() => {
    startPersistence().then(
      () => {
        shutApp();
        setReady(true);
      },
      () => {},
    );
    // Unlocking this screen doesn't unlock the application.
    return shutApp;
  }, []);

  if (isLocked) {
    return (
      <ThemeProvider>
        <LockGate />
      </ThemeProvider>
    );
  }
  return <Setup {...props} isReady={isReady} />;
}

function Setup({ widget, draw: show, end, isReady }: WidgetSetupProps & { isReady: boolean }) {
  const colors = useColorScheme() === 'dark' ? DARK : LIGHT;
  const widgetId = String(widget.widgetId);
  const data = useNotes((notes) => notes.data);
  const choices = isReady ? pageWidgetChoices(data) : undefined;
  const chosen = useNotes(({ settings }) => own(settings.pageWidgets, widgetId));
  const [failed, setFailed] = useState(false);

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
    <SafeAreaView role="main" style={[styles.screen, { backgroundColor: colors.screen }]}>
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
    </SafeAreaView>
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
  screen: { flex: 1, padding: 16, gap: 8 },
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
