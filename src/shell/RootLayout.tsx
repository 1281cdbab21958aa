import { Fragment, useEffect } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';
import { dayKeyFor } from '@/model/time/dayKey';
import { formatDayMonthYear } from '@/model/time/formatDay';
import { useNotes } from '@/state/useNotes';
import { recoveryMessage } from '@/storage/launch/launchRecovery';
import { takeRecovery, whenChecked } from '@/storage/persistence';
import { ThemeProvider } from '@/theme/ThemeProvider';
import { tellAfterWriting } from '@/ui/dialog/afterWriting';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { mark } from '@/ui/timing/timingMarks';
import { AppShell } from './AppShell';
import { AT_LAUNCH } from './jobs';
import { useObstacle } from './launch/loadNotes';
import { OpenFailed } from './launch/OpenFailed';
import { splash } from './launch/splash';
import { useWordsReady } from './launch/useWordsReady';
import { startAll } from './startAll';

/** Tells views where the keyboard is. Only phones need it. */
const WithKeyboard = Platform.OS === 'web' ? Fragment : KeyboardProvider;

mark('js');
startAll(AT_LAUNCH);

/** Renders the application once what the first screen needs is loaded, or else why the notes can't be opened. */
export function RootLayout() {
  const hydrated = useNotes((notes) => notes.hydrated);
  const ready = useWordsReady(hydrated) && hydrated;
  const obstacle = useObstacle((state) => state.obstacle);
  const openFailed = useNotes((notes) => notes.openFailed);
  const why = hydrated ? null : (obstacle ?? openFailed);

  const hasScreen = ready || why !== null;
  const reduced = useReducedMotion();
  useEffect(() => {
    if (hasScreen) splash.lift(reduced);
  }, [hasScreen, reduced]);

  useEffect(() => {
    if (hydrated) mark('hydrated');
  }, [hydrated]);

  useEffect(() => {
    if (!ready) return;
    mark('ready');
    tellRecovery();
    void whenChecked().then(tellRecovery);
  }, [ready]);

  if (why) return <OpenFailed why={why} />;
  if (!ready) return null;
  return (
    <GestureHandlerRootView style={styles.fill}>
      <WithKeyboard>
        <ThemeProvider still={reduced}>
          <AppShell />
        </ThemeProvider>
      </WithKeyboard>
    </GestureHandlerRootView>
  );
}

/** Tells the user once if the notes were damaged and had to be recovered. */
function tellRecovery(): void {
  const recovery = takeRecovery();
  if (!recovery) return;
  const formatDate = (time: number) => formatDayMonthYear(dayKeyFor(time));
  const { title, message } = recoveryMessage(recovery, formatDate);
  void tellAfterWriting(title, message);
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
