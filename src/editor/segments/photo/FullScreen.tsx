import { Pressable, StatusBar, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { ModalFrame } from '@/ui/dialog/ModalFrame';
import { IconButton } from '@/ui/IconButton';
import { Picture } from '@/ui/photo/Picture';

type FullScreenProps = { uri: string; caption?: string; onClose: () => void };

/** A photo and nothing else. A tap anywhere closes it. */
export function FullScreen({ uri, caption, onClose }: FullScreenProps) {
  const { content } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <ModalFrame whole label={caption ? `Photo: ${caption}` : 'Photo'} onLeave={onClose}>
      <StatusBar barStyle="light-content" />
      <Pressable role="button" aria-label="Close photo" style={styles.photo} onPress={onClose}>
        <Picture uri={uri} fit="contain" />
      </Pressable>
      <IconButton
        label="Close"
        icon="close"
        size={22}
        color="#FFFFFF"
        reach={12}
        radius={20}
        style={{ ...styles.close, top: top + 8 }}
        onPress={onClose}
      />
      {caption && (
        <View style={[styles.below, { bottom: bottom + 20 }]}>
          <Text style={[content.body, styles.caption]}>{caption}</Text>
        </View>
      )}
    </ModalFrame>
  );
}

/** Behind what is white, since photos may be light. */
const SHADE = 'rgba(0,0,0,0.55)';

const styles = StyleSheet.create({
  photo: { flex: 1, alignSelf: 'stretch' },
  close: {
    position: 'absolute',
    right: 16,
    ...circle(40),
    backgroundColor: SHADE,
  },
  below: {
    position: 'absolute',
    left: 24,
    right: 24,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  caption: {
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 14,
    fontSize: 15,
    textAlign: 'center',
    color: '#FFFFFF',
    backgroundColor: SHADE,
  },
});
