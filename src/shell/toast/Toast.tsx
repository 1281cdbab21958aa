import { useSegments } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  Platform,
  StyleSheet,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ACCESSORY_HEIGHT } from '@/editor/column/accessoryHeight';
import { WritingSurface } from '@/editor/field/WritingSurface';
import { own } from '@/model/own';
import { announce } from '@/platform/announce';
import { timeToAct } from '@/platform/timeToAct';
import type { Place } from '@/state/happenings';
import { type ToastSpec, useUI } from '@/state/useUI';
import { useWriting } from '@/state/useWriting';
import { TOAST_SKINS, type ToastSkin } from '@/theme/catalogue/toastSkins';
import { useTheme } from '@/theme/useTheme';
import { glideIn, snapOut } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useAppState } from '@/ui/timing/useAppState';
import { DIALOG_WIDTH, useSidebarRoom, useWide } from '@/ui/window/useWide';
import { useIntroducing } from '../isIntroducing';
import { actOnToast } from './actOnToast';
import { ToastPill } from './ToastPill';
import { startToastTimer, type ToastTimer } from './toastTimer';

const MARGIN = 16;

/** Shows the toast in `useUI`, and says in `toastReach` how much of the screen's bottom it covers. */
export function Toast() {
  const toast = useUI((ui) => ui.toast);
  const bottom = useRoomBelow();
  const beside = useRoomBeside();
  const right = useRoomRight();
  const [height, setHeight] = useState(0);
  const toastReach = toast && height > 0 ? bottom + height : 0;
  useEffect(() => useUI.setState({ toastReach }), [toastReach]);
  return (
    <WritingSurface
      style={[styles.overlay, { bottom, left: MARGIN + beside, right }]}
      pointerEvents="box-none"
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {toast && <CurrentToast key={toast.id} toast={toast} />}
    </WritingSurface>
  );
}

/** The sidebar's width where there is one, so that toasts are centred over the notes. Sheets cover it. */
function useRoomBeside(): number {
  const [route]: readonly string[] = useSegments();
  const sidebar = useSidebarRoom();
  const isIntroducing = useIntroducing();
  return route === '(tabs)' && !isIntroducing ? sidebar : 0;
}

const NARROWEST = 280;

/** In a wide window sheets are dialogs in its middle. Keep the toast beside them: it would cover their buttons. */
function useRoomRight(): number {
  const [route]: readonly string[] = useSegments();
  const { width } = useWindowDimensions();
  const isWide = useWide();
  if (!isWide || route === '(tabs)') return MARGIN;
  return Math.min((width + DIALOG_WIDTH) / 2 + MARGIN, width - MARGIN - NARROWEST);
}

/** The distance from the bottom edge that keeps a toast above the keyboard and the bars. */
function useRoomBelow(): number {
  const { bottom } = useSafeAreaInsets();
  const covered = useUI((ui) => ui.keyboardHeight || (ui.picker?.height ?? 0));
  const editing = useWriting();
  const isWide = useWide();
  const isIntroducing = useIntroducing();
  if (covered > 0) return covered + 10 + (editing ? ACCESSORY_HEIGHT : 0);
  if (editing) return bottom + ACCESSORY_HEIGHT + 16;
  return bottom + (isWide && !isIntroducing ? 16 : 92);
}

function CurrentToast({ toast }: { toast: ToastSpec }) {
  const reduced = useReducedMotion();
  const { gem } = useTheme();
  const skin = useWornSkin();
  const timer = useToastTimer(toast);
  const hold = () => timer.current?.pause();
  const letGo = () => timer.current?.resume();
  const touchedAt = useRef<Place>(null);

  return (
    <Animated.View
      style={[styles.place, glideIn(reduced, 0, 24)]}
      pointerEvents="box-none"
      exiting={snapOut(reduced)}
      onTouchStart={(event) => {
        touchedAt.current = touchPosition(event);
        hold();
      }}
      onTouchMove={(event) => {
        const { x, y } = touchPosition(event);
        const from = touchedAt.current;
        if (!from || Math.hypot(x - from.x, y - from.y) < SWIPE_DISTANCE) return;
        useUI.getState().dismissToast(toast.id);
      }}
      onTouchEnd={letGo}
      onTouchCancel={letGo}
    >
      <ToastPill
        {...toast}
        skin={skin}
        gem={gem !== null}
        onAction={() => actOnToast(toast)}
        onActionFocus={hold}
        onActionBlur={letGo}
      />
    </Animated.View>
  );
}

/** How far the user must swipe a toast to dismiss it. */
const SWIPE_DISTANCE = 32;

function touchPosition({ nativeEvent }: GestureResponderEvent): Place {
  const { pageX: x, pageY: y } = nativeEvent.changedTouches[0] ?? nativeEvent;
  return { x, y };
}

function useWornSkin(): ToastSkin | undefined {
  const { plus, id } = useTheme();
  // Reading `TOAST_SKINS` loads their module, which plain themes don't need.
  return plus ? own(TOAST_SKINS, id) : undefined;
}

function useToastTimer({ id, message, actionLabel, durationMs }: ToastSpec) {
  const timer = useRef<ToastTimer>(null);
  useEffect(() => {
    timer.current = startToastTimer(durationMs, () => useUI.getState().dismissToast(id));
    return () => {
      timer.current?.stop();
      timer.current = null;
    };
  }, [id, durationMs]);

  const isOffer = actionLabel !== undefined;
  useEffect(() => {
    const current = timer.current;
    if (!isOffer || !current) return;
    void timeToAct(durationMs).then((ms) => {
      if (timer.current === current && ms > durationMs) current.extend(ms - durationMs);
    });
  }, [isOffer, durationMs]);

  const isAway = useUnseen();
  const isAnnounced = useRef(false);
  useEffect(() => {
    // Behind the lock, anybody could listen.
    if (isAway || isAnnounced.current) return;
    isAnnounced.current = true;
    announce(actionLabel ? `${message}. ${actionLabel} available` : message);
  }, [isAway, message, actionLabel]);

  // Sync often ends after the user has left, and tells some things only once. So a message stays until they are back. An
  // offer doesn't: what it would undo is final by then, for other people and devices.
  const isUnseen = isAway && !actionLabel;
  useEffect(() => {
    if (!isUnseen) return;
    timer.current?.pause();
    return () => timer.current?.resume();
  }, [isUnseen]);
  return timer;
}

/** Whether the user has left the application, or has yet to unlock it. */
function useUnseen(): boolean {
  const isLocked = useUI((ui) => ui.appLocked);
  return useAppState() !== 'active' || isLocked;
}

const styles = StyleSheet.create({
  overlay: { position: 'absolute', alignItems: 'center' },
  place: {
    width: '100%',
    maxWidth: 520,
    alignItems: 'center',
    // Otherwise the browser would scroll the notes beneath, and send no more touch events.
    ...(Platform.OS === 'web' && ({ touchAction: 'none' } as ViewStyle)),
  },
});
