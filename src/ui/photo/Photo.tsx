import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useNearScreen } from '../scroll/nearScreen';
import { useIsPrinted } from '../scroll/useIsPrinted';
import { Picture } from './Picture';

type PhotoProps = {
  /** From `usePhotoUri`. */
  uri: string | null | undefined;
  /** Sets the size. The photo is cropped to it. */
  style: StyleProp<ViewStyle>;
  /** For screen readers. */
  label?: string;
};

/** A photo that is loaded into memory only while it is near the screen or printed. */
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
