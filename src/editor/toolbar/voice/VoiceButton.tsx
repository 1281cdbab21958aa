import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { speech } from '@/platform/speech';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { BarButton } from '../BarButton';
import { useDictation } from './useDictation';

const RED = '#EF4444';

/** The microphone in the bar above the keyboard. */
export const VoiceButton = () => speech.available && <Microphone />;

function Microphone() {
  const { colors } = useTheme();
  const { listening, press } = useDictation();
  return (
    <BarButton
      label={listening ? 'Listening. Tap to add the words' : 'Speak'}
      hint="Tap, speak, then tap again. The words go where the cursor is"
      onPress={press}
    >
      {listening && <Pulse />}
      <Icon
        fallback={listening ? 'mic' : 'mic-outline'}
        size={20}
        color={listening ? RED : colors.text}
      />
    </BarButton>
  );
}

function Pulse() {
  const reduced = useReducedMotion();
  const size = useSharedValue(1);
  useEffect(() => {
    if (!reduced) size.set(withRepeat(withTiming(1.25, { duration: 450 }), -1, true));
    return () => cancelAnimation(size);
  }, [size, reduced]);
  const pulse = useAnimatedStyle(() => ({ transform: [{ scale: size.get() }] }));
  return <Animated.View style={[styles.circle, pulse]} />;
}

const styles = StyleSheet.create({
  circle: {
    position: 'absolute',
    width: 34,
    height: 34,
    borderRadius: 17,
    opacity: 0.35,
    backgroundColor: RED,
  },
});
