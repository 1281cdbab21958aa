import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useNearScreen } from '../scroll/nearScreen';
import { useIsPrinted } from '../scroll/useIsPrinted';
import { Picture } from './Picture';

type PhotoProps = {
  /** Where the photo is found; undefined until that is known. */
  uri: string | null | undefined;
  /** The size at which it is drawn. What doesn't fit is cut off. */
  style: StyleProp<ViewStyle>;
  /** What a screen reader calls it. */
  label?: string;
};

/** A photo that is in memory only while it is on the screen, close to it, or printed. */
export function Photo({ uri, style, label }: PhotoProps) {
  const { colors } = useTheme();
  const [view, near] = useNearScreen();
  const isPrinted = useIsPrinted();
  return (
    <View
      ref={view}
      collapsable={false}
      role={label ? 'img' : undefined}
      aria-label={label}
      style={[styles.frame, { backgroundColor: colors.subtle }, style]}
    >
      {(near || isPrinted) && uri && <Picture uri={uri} fit="cover" />}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
