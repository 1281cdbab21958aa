import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { glideIn } from '../motion/motion';
import { useReducedMotion } from '../motion/useReducedMotion';
import { DIALOG_WIDTH, useWide } from '../window/useWide';
import type { SheetFrameProps } from './sheetFrameProps';

/** A sheet at the bottom of a small window, or in the middle of a wide one. A tap beside it closes it. */
export function SheetFrame({ label, children }: SheetFrameProps) {
  const styles = themed(useTheme());
  const isWide = useWide();
  const reduced = useReducedMotion();
  const router = useRouter();

  return (
    <View style={[styles.behind, isWide && styles.middle]}>
      <Pressable
        aria-hidden
        tabIndex={-1}
        style={StyleSheet.absoluteFill}
        onPress={() => router.back()}
      />
      <Animated.View style={[styles.sheet, isWide && styles.card, glideIn(reduced, 0, 40)]}>
        <View role="dialog" aria-modal aria-label={label} tabIndex={-1} style={styles.inside}>
          {children}
        </View>
      </Animated.View>
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  behind: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'flex-end',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  middle: { justifyContent: 'center' },
  sheet: {
    width: '100%',
    maxHeight: '94%',
    overflow: 'hidden',
    borderTopLeftRadius: 28,
    borderTopRightRadius: 28,
    backgroundColor: colors.sheet,
  },
  card: { maxWidth: DIALOG_WIDTH, borderRadius: 28 },
  inside: { flexShrink: 1 },
}));
