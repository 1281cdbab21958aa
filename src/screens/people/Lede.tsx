import { Text } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';

/** What a screen is about, above its rows. */
export function Lede({ text, line }: { text: string; line?: string }) {
  const { colors } = useTheme();
  const font = useUIFont();
  return (
    <>
      <Text
        role="heading"
        style={[font('700', 22, 28), { marginTop: 16, paddingHorizontal: 20, color: colors.text }]}
      >
        {text}
      </Text>
      {line && (
        <Text
          style={[
            font('400', 15, 21),
            { marginTop: 6, paddingHorizontal: 20, color: colors.secondary },
          ]}
        >
          {line}
        </Text>
      )}
    </>
  );
}
