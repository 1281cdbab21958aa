import { useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { mirrored } from '@/editor/rows/mirrored';
import type { ListItem } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { uptime } from '@/platform/clock';
import type { CheckStyle } from '@/theme/marks/PlusCheck';
import { useDrawings } from '@/theme/marks/useDrawings';
import { useAccent, useTheme } from '@/theme/useTheme';
import { impactAsync } from '@/ui/haptics';
import { SECOND_TAP_MS } from '@/ui/TapCover';
import { DrawnTick } from './DrawnTick';
import { PopWhen } from './PopWhen';

type TickBoxProps = {
  item: ListItem;
  /** What a screen reader says, when it isn't the item's own text. */
  label?: string;
  focused?: boolean;
  fontScale: number;
  onToggle(): void;
};

/** Half the way to the boxes above and below. */
const REACH = { top: 3, bottom: 3, left: 11, right: 10 };

/** The box of a checklist item, as the worn theme draws it. */
export function TickBox({ item, label, focused = false, fontScale, onToggle }: TickBoxProps) {
  const { content, gem } = useTheme();
  const { id, done = false } = item;
  const height = content.body.lineHeight * fontScale;
  const size = Math.round(22 * Math.min(fontScale, 2.4));
  const Box = done || focused ? AccentBox : DrawnBox;
  const pressedAt = useRef(-SECOND_TAP_MS);
  return (
    <Pressable
      role="checkbox"
      aria-checked={done}
      aria-label={label ?? (visibleText(item.text).trim() || 'Checklist item')}
      hitSlop={REACH}
      style={({ pressed }) => [mirrored(styles.box, item), { height }, pressed && styles.pressed]}
      onPress={() => {
        // An unintended second tap mustn't take the tick away. No `TapCover`: it would reach the next item's box.
        if (uptime() - pressedAt.current < SECOND_TAP_MS) return;
        pressedAt.current = uptime();
        // Gem themes play a haptic of their own for a tick.
        if (done || !gem) void impactAsync('light');
        onToggle();
      }}
    >
      <PopWhen on={done} size={size}>
        <Box id={id} done={done} focused={focused} size={size} />
      </PopWhen>
    </Pressable>
  );
}

type BoxProps = { id: string; done: boolean; focused: boolean; size: number; accent?: string };

/** A party changes the accent twice a second, and only boxes that show it re-render. */
function AccentBox(box: BoxProps) {
  return <DrawnBox {...box} accent={useAccent()} />;
}

function DrawnBox({ id, done, focused, size, accent }: BoxProps) {
  const { plus, colors } = useTheme();
  const fill = accent ?? colors.accent;
  const ring = focused ? fill : colors.outline;
  const look = { done, size, fill, ink: colors.onAccent, ring };
  return plus ? <ThemesBox {...look} id={id} style={plus.check} /> : <PlainBox {...look} id={id} />;
}

type Look = { id: string; done: boolean; size: number; fill: string; ink: string; ring: string };

/** The theme's own drawing, as soon as it is loaded. */
function ThemesBox({ style, ...look }: Look & { style: CheckStyle }) {
  const drawings = useDrawings(true);
  return drawings ? <drawings.PlusCheck {...look} style={style} /> : <PlainBox {...look} />;
}

function PlainBox({ id, done, size, fill, ink, ring }: Look) {
  return done ? (
    <DrawnTick size={size} fill={fill} ink={ink} seed={id} />
  ) : (
    <Ring size={size} color={ring} />
  );
}

/**
 * As wide as the circle of a tick. Most boxes of a list are this one, so it is a plain view, which
 * costs less than an SVG.
 */
function Ring({ size, color }: { size: number; color: string }) {
  const width = size * 0.85;
  return (
    <View
      style={{
        width,
        height: width,
        margin: (size - width) / 2,
        borderWidth: 1.5,
        borderRadius: width / 2,
        borderColor: color,
      }}
    />
  );
}

const styles = StyleSheet.create({
  box: { marginRight: 10, justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
