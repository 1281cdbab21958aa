import { StyleSheet, View } from 'react-native';
import { OVERLAY } from '@/ui/overlay';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';
import { useNarrow } from '@/ui/window/useNarrow';
import { HazardTape } from './HazardTape';

/** The icon of Crazy Style, covered with tape while that is off. */
export function TapedTile({ on }: { on: boolean }) {
  const isNarrow = useNarrow();
  return (
    <View aria-hidden>
      <SettingsIcon kind="crazy" bump={on} plate={PLATE} />
      {!on && !isNarrow && (
        <View style={styles.over}>
          {[-28, 24].map((lean) => (
            <HazardTape
              key={lean}
              height={9}
              step={7}
              style={[styles.tape, { transform: [{ rotate: `${lean}deg` }] }]}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const PLATE = { ink: '#DC2626', bg: '#FFFFFF' };

const styles = StyleSheet.create({
  over: { ...OVERLAY, left: -6, right: -6 },
  tape: {
    position: 'absolute',
    width: 42,
    borderRadius: 3,
    boxShadow: '0 1px 1.5px rgba(0, 0, 0, 0.2)',
  },
});
