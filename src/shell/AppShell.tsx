import { Stack, usePathname, useSegments } from 'expo-router';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { useCallback, useEffect } from 'react';
import { type GestureResponderEvent, StatusBar, View } from 'react-native';
import { own } from '@/model/own';
import { ReaderPages } from '@/platform/reader/ReaderPages';
import { OverScreens } from '@/play/playful';
import { tellOf } from '@/state/happenings';
import { useUI } from '@/state/useUI';
import { BehindLock } from '@/surfaces/appLock/BehindLock';
import { LockGate } from '@/surfaces/appLock/LockGate';
import { useTheme } from '@/theme/useTheme';
import { DialogHost } from '@/ui/dialog/DialogHost';
import { Inert } from '@/ui/Inert';
import { useHopClock } from '@/ui/motion/hopClock';
import { AppMotion } from './AppMotion';
import { Arrivals } from './arrivals/Arrivals';
import { useBegunDay } from './days/useBegunDay';
import { useFreshToday } from './days/useFreshToday';
import { useIntroducing } from './isIntroducing';
import { useJobs } from './jobs';
import { LaunchOverlay } from './launch/LaunchOverlay';
import { OnboardingGate } from './OnboardingGate';
import { SaveFailedBanner } from './SaveFailedBanner';
import { SecondTap } from './SecondTap';
import { sheetLayout, useDesk } from './sheetLayout';
import { SHEETS } from './sheets';
import { Toast } from './toast/Toast';
import { useBrowserRoutes } from './useBrowserRoutes';
import { useStackOptions } from './useStackOptions';

/** Everything the user sees. What runs beside it is in `jobs.ts`. */
export function AppShell() {
  const { colors, dark } = useTheme();
  const screenOptions = useScreenOptions();

  useBegunDay();
  useHopClock();
  useJobs();

  useEffect(() => {
    setBackgroundColorAsync(colors.background).catch(() => {});
  }, [colors.background]);

  return (
    <View
      testID="application"
      style={{ flex: 1, backgroundColor: colors.background }}
      onStartShouldSetResponderCapture={tellOfTouch}
    >
      <StatusBar barStyle={dark ? 'light-content' : 'dark-content'} />
      <BehindLock>
        <Inert active={useIntroducing()} style={{ flex: 1 }}>
          <Stack screenOptions={screenOptions} screenLayout={sheetLayout} />
        </Inert>

        {/* Each of these lies above the ones before it. */}
        <Routes />
        <OnboardingGate />
        <Toast />
        <OverScreens />
        <Arrivals />
        <AppMotion />
        <SaveFailedBanner />
        <SecondTap />
        <DialogHost />
      </BehindLock>
      <ReaderPages />
      <LockGate />
      <LaunchOverlay />
    </View>
  );
}

/** Returns false, so that the touched view still gets the touch. */
function tellOfTouch({ nativeEvent }: GestureResponderEvent): boolean {
  tellOf('touched', { x: nativeEvent.pageX, y: nativeEvent.pageY });
  return false;
}

/**
 * The options of each route. Not as `Stack.Screen` elements: in any order but the router's own, these make it render
 * every screen twice at the start.
 */
function useScreenOptions() {
  const { colors } = useTheme();
  const stackOptions = useStackOptions();
  const isDesk = useDesk();
  return useCallback(
    ({ route }: { route: { name: string } }) => ({
      ...stackOptions,
      ...(route.name === '(tabs)' ? TABS_LOOK : own(SHEETS, route.name)?.(colors, isDesk)),
    }),
    [stackOptions, colors, isDesk],
  );
}

const TABS_LOOK = { headerShown: false, title: 'Today' };

/** The hooks that depend on the route, in a component of their own so that `AppShell` needn't re-render with it. */
function Routes() {
  useFreshToday();
  useBrowserRoutes();
  const path = usePathname();
  useEffect(() => tellOf('screenOpened', path), [path]);
  const [route] = useSegments();
  const isSheet = own(SHEETS, route) !== undefined;
  useEffect(() => (isSheet ? useUI.getState().cover() : undefined), [isSheet]);
  return null;
}
