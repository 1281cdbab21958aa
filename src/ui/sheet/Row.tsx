import { type ReactNode, useContext } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  useWindowDimensions,
  View,
} from 'react-native';
import { toGrey } from '@/theme/palette';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { selectionAsync } from '../haptics';
import { Icon, type Ionicon } from '../Icon';
import { Touchable } from '../Touchable';
import { useNarrow } from '../window/useNarrow';
import { NativeSwitch, Radio } from './NativeSwitch';
import { CellCorners } from './Section';
import { useIconScale } from './useIconScale';

/** The icon at the left of a row: a white glyph on a coloured square. */
type TileSpec = { readonly fallback: Ionicon; readonly color: string };

/** Colours for a row that must stand out. */
type RowTone = {
  readonly bg: string;
  readonly text: string;
  readonly detail: string;
  /** The track of a switch that is on. */
  readonly track: string;
};

export type RowProps = {
  label: string;
  /** A second, smaller line. */
  detail?: string;
  /** The current value, at the right. Without a detail, or without enough room, it is below the label. */
  value?: string;
  tile?: TileSpec;
  /** Replaces the tile. */
  leading?: ReactNode;
  leadingWidth?: number;
  right?: ReactNode;
  /** For a row that opens a part below itself: whether that is open. */
  expanded?: boolean;
  /** Makes the row one of several choices. */
  checked?: boolean;
  /** Others can be checked at the same time. */
  several?: boolean;
  destructive?: boolean;
  labelStyle?: StyleProp<TextStyle>;
  tone?: RowTone;
  onPress?: () => void;
  onLongPress?: () => void;
  delayLongPress?: number;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  /** Draws a line along the top. */
  separator?: boolean;
  /** Gives the row the role of a switch for assistive technology, with this state. */
  switchOn?: boolean;
};

const SIDE = 20;
const GAP = 12;
const TILE = 30;

/** One line of a `Section`. It is pressable only with `onPress` or `onLongPress`. */
export function Row(props: RowProps) {
  const { onPress, onLongPress, checked, switchOn, tone, accessibilityLabel } = props;
  const corners = useContext(CellCorners);
  const isNarrow = useNarrow();
  const box = [
    styles.row,
    isNarrow && styles.narrow,
    corners,
    tone && { backgroundColor: tone.bg },
  ];
  const content = <RowContent {...props} />;

  if (!onPress && !onLongPress) {
    return (
      <View aria-label={accessibilityLabel} style={box}>
        {content}
      </View>
    );
  }

  const press = () => {
    if (checked === false) selectionAsync();
    onPress?.();
  };
  return (
    <Touchable
      onPress={press}
      onLongPress={onLongPress}
      delayLongPress={props.delayLongPress}
      role={roleOf(props)}
      aria-checked={switchOn ?? checked}
      aria-expanded={props.expanded}
      aria-label={accessibilityLabel}
      accessibilityHint={props.accessibilityHint}
      ripple={tone && 'rgba(255,255,255,0.28)'}
      style={box}
    >
      {content}
    </Touchable>
  );
}

function roleOf({ switchOn, checked, several }: RowProps) {
  if (switchOn !== undefined) return 'switch';
  if (checked === undefined) return 'button';
  return several ? 'checkbox' : 'radio';
}

function RowContent(props: RowProps) {
  const { label, tile, leading, right, checked, separator, tone } = props;
  const { colors } = useTheme();
  const font = useUIFont();
  const { detail, value } = useRowTexts(props);
  const isNarrow = useNarrow();
  const labelColor = tone?.text ?? (props.destructive ? colors.destructive : colors.text);

  return (
    <>
      {separator && <Separator {...props} />}
      {leading ?? (tile && !isNarrow && <Tile {...tile} />)}
      <View style={[styles.texts, detail !== undefined && styles.twoLines]}>
        <Text
          style={[
            styles.label,
            isNarrow ? font('400', 15, 20) : font('400', 17, 22),
            { color: labelColor },
            props.labelStyle,
          ]}
        >
          {label}
        </Text>
        {detail !== undefined && (
          <Text
            style={[
              styles.detail,
              font('400', 13, 18),
              { color: tone?.detail ?? colors.secondary },
            ]}
          >
            {detail}
          </Text>
        )}
      </View>
      {value !== undefined && (
        <Text style={[styles.label, font('400', 17), { color: colors.secondary }]}>{value}</Text>
      )}
      {right}
      {checked !== undefined && <Radio selected={checked} />}
    </>
  );
}

/** Decides where the texts go: a value without a detail, or in large type, moves below the label. */
function useRowTexts({ detail, value }: RowProps): { detail?: string; value?: string } {
  const { fontScale } = useWindowDimensions();
  const isNarrow = useNarrow();
  if (detail && value && fontScale < 1.5 && !isNarrow) return { detail, value };
  return { detail: [detail, value].filter(Boolean).join('\n') || undefined };
}

function Separator({ leading, leadingWidth = 44, tile }: RowProps) {
  const { colors } = useTheme();
  const scale = useIconScale();
  const width = leading ? leadingWidth : tile ? TILE : 0;
  const inset = width ? SIDE + Math.round(width * scale) + GAP : 0;
  return <View style={[styles.separator, { left: inset, backgroundColor: colors.divider }]} />;
}

function Tile({ fallback, color }: TileSpec) {
  const { lowSensory } = useTheme();
  const scale = useIconScale();
  const size = Math.round(TILE * scale);
  return (
    <View
      style={[
        styles.tile,
        {
          width: size,
          height: size,
          borderRadius: Math.round(8 * scale),
          backgroundColor: lowSensory ? toGrey(color) : color,
        },
      ]}
    >
      <Icon fallback={fallback} size={Math.round(17 * scale)} color="#FFFFFF" />
    </View>
  );
}

type ToggleRowProps = Omit<RowProps, 'right' | 'switchOn'> & {
  on: boolean;
  onChange: (next: boolean) => void;
};

/** A row with a switch. With `onPress`, a press beside the switch does that and doesn't toggle. */
export function ToggleRow({ on, onChange, ...row }: ToggleRowProps) {
  return (
    <Row
      {...row}
      onPress={row.onPress ?? (() => onChange(!on))}
      switchOn={on}
      accessibilityLabel={row.accessibilityLabel ?? row.label}
      right={
        <NativeSwitch on={on} onChange={onChange} label={row.label} track={row.tone?.track} inRow />
      }
    />
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: SIDE,
    gap: GAP,
    outlineOffset: -4,
  },
  narrow: { paddingHorizontal: 12, gap: 8 },
  // Keeps labels of several lines away from the edges.
  texts: { flex: 1, paddingVertical: 8 },
  twoLines: { paddingVertical: 14 },
  label: { letterSpacing: -0.43 },
  detail: { letterSpacing: -0.08, marginTop: 2 },
  separator: { position: 'absolute', top: 0, right: 0, height: StyleSheet.hairlineWidth },
  tile: { alignItems: 'center', justifyContent: 'center' },
});
