import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ACCESSORY_HEIGHT } from '@/editor/accessoryHeight';
import { announce } from '@/platform/announce';
import { Bouncy } from '@/ui/Bouncy';
import { impactAsync } from '@/ui/haptics';
import { Icon } from '@/ui/Icon';
import { glideIn, snapOut } from '@/ui/motion';
import { useReducedMotion } from '@/ui/useReducedMotion';
import { type ToastSpec, useUI } from '@/ui/useUI';
import { useTabBarShown } from './tabs';
import { startToastTimer, type ToastTimer } from './toastTimer';

/** Shows the short messages that any part of the application leaves in the interface store. */
export function Toast() {
  const toast = useUI((ui) => ui.toast);
  const bottom = useRoomBelow();
  return (
    <View style={[styles.overlay, { bottom }]} pointerEvents="box-none">
      {toast && <Pill key={toast.id} toast={toast} />}
    </View>
  );
}

/** How far a toast stays clear of the bottom edge. */
function useRoomBelow(): number {
  const { bottom } = useSafeAreaInsets();
  const covered = useUI((ui) => ui.keyboardHeight || (ui.picker?.height ?? 0));
  const editing = useUI((ui) => ui.editing !== null);
  const tabBar = useTabBarShown();
  if (covered > 0) return covered + 10 + (editing ? ACCESSORY_HEIGHT : 0);
  if (editing) return bottom + ACCESSORY_HEIGHT + 16;
  return bottom + (tabBar ? 92 : 16);
}

function Pill({ toast }: { toast: ToastSpec }) {
  const reduced = useReducedMotion();
  const timer = useToastTimer(toast);
  const { message, actionLabel, sparkle } = toast;
  const hold = { onStart: () => timer.current?.pause(), onEnd: () => timer.current?.resume() };

  return (
    <Animated.View
      style={[styles.pill, actionLabel && styles.withAction, glideIn(reduced, 0, 24)]}
      exiting={snapOut(reduced)}
      onTouchStart={hold.onStart}
      onTouchEnd={hold.onEnd}
      onTouchCancel={hold.onEnd}
    >
      {sparkle && <Icon fallback="sparkles-outline" size={16} color={SOFT_BLUE} />}
      <Text style={[styles.message, sparkle && styles.besideIcon]} numberOfLines={2}>
        {message}
      </Text>
      {actionLabel && (
        <Bouncy
          role="button"
          hitSlop={10}
          style={styles.action}
          onFocus={hold.onStart}
          onBlur={hold.onEnd}
          onPress={() => act(toast)}
        >
          <Text style={styles.actionLabel}>{actionLabel}</Text>
        </Bouncy>
      )}
    </Animated.View>
  );
}

function useToastTimer({ id, message, actionLabel, durationMs }: ToastSpec) {
  const timer = useRef<ToastTimer>(null);
  useEffect(() => {
    announce(actionLabel ? `${message}. ${actionLabel} available` : message);
    timer.current = startToastTimer(durationMs, () => useUI.getState().dismissToast(id));
    return () => timer.current?.stop();
  }, [id, message, actionLabel, durationMs]);
  return timer;
}

function act({ id, onAction }: ToastSpec): void {
  void impactAsync('light');
  onAction?.();
  useUI.getState().dismissToast(id);
}

const SOFT_BLUE = '#8FB0F7';

const styles = StyleSheet.create({
  overlay: { position: 'absolute', left: 16, right: 16, alignItems: 'center' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 48,
    maxWidth: 520,
    borderRadius: 24,
    paddingHorizontal: 20,
    paddingVertical: 12,
    backgroundColor: '#2B2F35',
    boxShadow: '0 6px 20px rgba(0, 0, 0, 0.25)',
  },
  withAction: { paddingRight: 6, paddingVertical: 6 },
  message: { flexShrink: 1, color: '#FFFFFF', fontSize: 16, lineHeight: 21 },
  besideIcon: { marginLeft: -6 },
  action: {
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 18,
    backgroundColor: 'rgba(255, 255, 255, 0.14)',
  },
  actionLabel: { color: SOFT_BLUE, fontSize: 16, fontWeight: '700' },
});
