import { useLocalSearchParams } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CalendarScreen } from '@/screens/calendar/CalendarScreen';
import { PageView } from '@/screens/pages/PageView';
import { TodayScreen } from '@/screens/today/TodayScreen';
import { Later } from '@/shell/later/Later';
import { useNotes } from '@/state/useNotes';
import { THEMES } from '@/theme/catalogue/themes';
import { useTheme } from '@/theme/useTheme';
import { SheetButton } from '@/ui/sheet/SheetButton';

/** The most colourful screens beside each other, to try every theme on, including seasonal ones. */
export function WardrobeSheet() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>();
  const { colors } = useTheme();
  const screens = [
    <TodayScreen key="today" />,
    <PageView key="page" pageId={id} />,
    <Later key="settings" screen="SettingsScreen" />,
    <Later key="share" screen="ShareWith" />,
    <CalendarScreen key="calendar" />,
  ];
  return (
    <ScrollView style={{ backgroundColor: colors.background }}>
      <View style={styles.row}>
        {THEMES.map((theme) => (
          <SheetButton key={theme.id} label={`Wear ${theme.name}`} onPress={() => wear(theme.id)} />
        ))}
      </View>
      <View id="worn" style={styles.row}>
        {screens.map((screen) => (
          <View key={screen.key} style={styles.screen}>
            {screen}
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

function wear(theme: string): void {
  const { settings, updateSettings } = useNotes.getState();
  updateSettings({ theme, gemsWon: [...new Set([...settings.gemsWon, theme])] });
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  screen: { width: 390, height: 2600 },
});
