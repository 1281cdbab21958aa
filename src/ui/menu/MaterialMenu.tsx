import { type ComponentRef, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import {
  Modal,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUI } from '@/state/useUI';
import { over } from '@/theme/colour';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon, type MaterialIcon } from '../Icon';
import { glideIn } from '../motion/motion';
import { useReducedMotion } from '../motion/useReducedMotion';
import { TapCover } from '../TapCover';
import { Touchable } from '../Touchable';
import { useBack } from '../useBack';
import { arrowKeys } from './arrowKeys';

export type MenuItem = {
  readonly key: string;
  readonly label: string;
  readonly icon?: MaterialIcon;
  /** The current choice. */
  readonly selected?: boolean;
  readonly onPress: () => void;
};

type MaterialMenuProps = {
  open: boolean;
  onClose: () => void;
  items: readonly MenuItem[];
  /** The control from which the menu drops. */
  children: ReactNode;
};

type Frame = { readonly x: number; readonly y: number; readonly width: number; height: number };

/** A menu that drops from its children. The parent keeps `open`, and must set it to false in `onClose`. */
export function MaterialMenu({ open, onClose, items, children }: MaterialMenuProps) {
  const anchor = useRef<ComponentRef<typeof View>>(null);
  const [frame, setFrame] = useState<Frame | null>(null);
  const isLocked = useUI((ui) => ui.appLocked);

  useLayoutEffect(() => {
    if (!open) return setFrame(null);
    anchor.current?.measureInWindow((x, y, width, height) => setFrame({ x, y, width, height }));
  }, [open]);

  return (
    <View ref={anchor} collapsable={false}>
      {children}
      {open && frame && !isLocked && (
        <Modal transparent visible aria-label="Menu" onRequestClose={onClose} statusBarTranslucent>
          <Panel items={items} anchor={frame} onClose={onClose} />
          <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onClose} />
          {/* Not over the entries: users who know the menu tap one at once. */}
          <View style={around(frame)}>
            <TapCover />
          </View>
        </Modal>
      )}
    </View>
  );
}

/** The control's frame and 12 points around it, up to the first entry. */
const around = ({ x, y, width, height }: Frame): ViewStyle => ({
  position: 'absolute',
  zIndex: 1,
  left: x - 12,
  top: y - 12,
  width: width + 24,
  height: height + 24,
});

const WIDTH = 232;
const EDGE = 8;

type PanelProps = { items: readonly MenuItem[]; anchor: Frame; onClose: () => void };

function Panel({ items, anchor, onClose }: PanelProps) {
  const styles = themed(useTheme());
  const reduced = useReducedMotion();
  const window = useWindowDimensions();

  const insets = useSafeAreaInsets();
  useBack(onClose);

  const height = (items.length * 48 + 24) * window.fontScale + 2 * EDGE;
  const underAnchor = anchor.y + anchor.height;
  const dropsDown = window.height - insets.bottom - underAnchor >= height;
  const risesUp = !dropsDown && anchor.y - insets.top >= height;
  const place = dropsDown
    ? { top: underAnchor + 4 }
    : // Without enough room above or below, the menu covers its anchor, so that all entries are visible.
      { bottom: risesUp ? window.height - anchor.y + 4 : insets.bottom + EDGE };
  // Align it with the anchor's left edge, or with the right one if it would leave the screen.
  const width = Math.min(WIDTH * window.fontScale, window.width - 2 * EDGE);
  const left = anchor.x + width + EDGE <= window.width ? anchor.x : anchor.x + anchor.width - width;

  return (
    <Animated.View
      role="menu"
      {...arrowKeys}
      style={[
        styles.panel,
        place,
        {
          width,
          left: Math.max(EDGE, left),
          maxHeight: window.height - insets.top - insets.bottom - 2 * EDGE,
        },
        glideIn(reduced, 0, dropsDown ? -8 : 8),
      ]}
    >
      <ScrollView bounces={false}>
        {items.map((item) => (
          <Entry
            key={item.key}
            item={item}
            onPress={() => {
              onClose();
              item.onPress();
            }}
          />
        ))}
      </ScrollView>
    </Animated.View>
  );
}

function Entry({ item, onPress }: { item: MenuItem; onPress: () => void }) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <Touchable
      role="menuitem"
      aria-label={item.selected ? `${item.label}, selected` : item.label}
      onPress={onPress}
      style={styles.entry}
    >
      {item.icon && <Icon md={item.icon} size={24} color={theme.colors.secondary} />}
      <Text style={styles.label}>{item.label}</Text>
      {item.selected && <Icon md="check" size={24} color={theme.colors.accentText} />}
    </Touchable>
  );
}

const themed = makeStyles(({ colors, dark }) => ({
  panel: {
    position: 'absolute',
    zIndex: 1,
    paddingVertical: 8,
    borderRadius: 16,
    // Cards may be translucent over a backdrop. A menu must not be, or it would be hard to read.
    backgroundColor: over(colors.cell, colors.background),
    boxShadow: dark ? '0 8px 28px rgba(0,0,0,0.5)' : '0 8px 28px rgba(15,17,21,0.18)',
  },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 8,
    gap: 12,
    outlineOffset: -4,
  },
  label: { flex: 1, fontSize: 16, lineHeight: 24, letterSpacing: 0.3, color: colors.text },
}));
