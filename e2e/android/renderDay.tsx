import { render } from '@testing-library/react-native';
import { IsFocusedContext } from 'expo-router/build/react-navigation/core/useIsFocused';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { AccessoryBar } from '@/editor/toolbar/AccessoryBar';
import type { Block } from '@/model/records';
import { DayView } from '@/screens/days/DayView';
import { TODAY } from '@/screens/today/todayLists';
import { useNotes } from '@/state/useNotes';
import { noteData } from '@/testing/notes';
import { ThemeProvider } from '@/theme/ThemeProvider';

const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

/** Renders a day with these notes, and the toolbar above the keyboard. */
export function renderDay(dayKey: string, notes: readonly Block[]) {
  useNotes.setState({ data: noteData(notes) });
  return render(
    <GestureHandlerRootView>
      <SafeAreaProvider initialMetrics={METRICS}>
        <ThemeProvider>
          <IsFocusedContext value={true}>
            <DayView dayKey={dayKey} lists={TODAY} writable />
          </IsFocusedContext>
          <AccessoryBar />
        </ThemeProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>,
  );
}
