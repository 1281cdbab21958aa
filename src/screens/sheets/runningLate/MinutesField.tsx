import { useTheme } from '@/theme/useTheme';
import { OutlinedField } from '@/ui/sheet/OutlinedField';

const MAX_MINUTES = 12 * 60;

type MinutesFieldProps = { minutes: number; onChange: (minutes: number) => void };

export function MinutesField({ minutes, onChange }: MinutesFieldProps) {
  const { colors } = useTheme();
  return (
    <OutlinedField
      autoFocus
      selectTextOnFocus
      label="Minutes later"
      value={String(minutes)}
      keyboardType="number-pad"
      surface={colors.sheet}
      onChangeText={(typed) => onChange(Math.min(Number(typed.replace(/\D/g, '')), MAX_MINUTES))}
    />
  );
}
