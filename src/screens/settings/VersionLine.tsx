import { Text } from 'react-native';
import { APP_VERSION } from '@/platform/build';
import { useTheme } from '@/theme/useTheme';
import { useVoice } from '@/voice/say';
import { partOfDay } from '@/voice/voice';

/** Which Vellumary this is, and a greeting. */
export function VersionLine() {
  const { brand, colors } = useTheme();
  const greeting = useVoice().greetings[partOfDay(new Date().getHours())];
  return (
    <Text style={[brand.metadata, { marginTop: 6, textAlign: 'center', color: colors.endLine }]}>
      {['Vellumary', APP_VERSION, '·', greeting].filter(Boolean).join(' ')}
    </Text>
  );
}
