import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { makeStyles } from '@/theme/makeStyles';
import { useAccent, useTheme } from '@/theme/useTheme';
import { Bouncy } from '@/ui/Bouncy';
import { Icon } from '@/ui/Icon';
import { type WaveShape, waveFor, wavePath } from './waves';

type AddSectionProps = {
  /** Chooses how the line is drawn: the id of the note above it, or the day. */
  waveKey: string;
  onAdd: () => void;
};

/** The line between two notes, with the button that adds one there. */
export function AddSection({ waveKey, onAdd }: AddSectionProps) {
  const theme = useTheme();
  const accent = useAccent();
  const styles = themed(theme);
  return (
    <View style={styles.row}>
      <WaveRule wave={waveFor(waveKey)} color={theme.colors.divider} />
      <Bouncy
        role="button"
        aria-label="Add block"
        hitSlop={6}
        ripple={{ color: theme.colors.subtle, borderless: true, radius: 22 }}
        style={styles.button}
        onPress={onAdd}
      >
        <View style={styles.circle}>
          <Icon fallback="add" size={20} color={accent} />
        </View>
      </Bouncy>
      <WaveRule wave={waveFor(`${waveKey}r`)} color={theme.colors.divider} />
    </View>
  );
}

function WaveRule({ wave, color }: { wave: WaveShape; color: string }) {
  const [width, setWidth] = useState(0);
  return (
    <View
      style={plain.rule}
      aria-hidden
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {width > 0 && (
        <Svg width={width} height={6} viewBox={`0 0 ${width} 6`}>
          <Path
            d={wavePath(width, wave)}
            stroke={color}
            strokeWidth={1.5}
            strokeLinecap="round"
            fill="none"
          />
        </Svg>
      )}
    </View>
  );
}

const plain = StyleSheet.create({ rule: { flex: 1, height: 6, overflow: 'hidden' } });

const themed = makeStyles(({ colors }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 10, zIndex: 1 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  circle: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.accentSoft,
  },
}));
