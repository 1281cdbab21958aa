import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { useNotes } from '@/model/store/useNotes';
import { ThemeProvider } from '@/theme/ThemeProvider';
import { AppShell } from './AppShell';
import { openNotes } from './launch';

const ignore = () => {};

// All of this begins before the first frame, while the splash screen is up.
preventAutoHideAsync().catch(ignore);
void openNotes();

export function RootLayout() {
  const ready = useNotes((notes) => notes.hydrated);

  useEffect(() => {
    if (ready) hideAsync().catch(ignore);
  }, [ready]);

  if (!ready) return null;
  return (
    <GestureHandlerRootView style={styles.fill}>
      <KeyboardProvider>
        <SafeAreaProvider>
          <ThemeProvider>
            <AppShell />
          </ThemeProvider>
        </SafeAreaProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
