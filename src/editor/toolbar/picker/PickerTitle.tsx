import { Text } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

/** Names a group of things that can be added. */
export function PickerTitle({ text }: { text: string }) {
  return (
    <Text role="heading" aria-level={2} style={themed(useTheme()).title}>
      {text}
    </Text>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  title: {
    ...brand.secondaryStrong,
    fontSize: 12,
    letterSpacing: 1,
    marginBottom: 8,
    color: colors.secondary,
  },
}));
