import { View } from 'react-native';
import { formatDayMonthYear } from '@/model/time/dayKey';
import { useTheme } from '@/theme/useTheme';
import { IconButton } from '@/ui/IconButton';
import type { DeleteDayButtonProps } from './deleteDayButtonProps';
import '@/editor/editor.css';

/** The way to delete a day by mouse and by keyboard: it shows when one of them is on the day. */
export function DeleteDayButton({ day, onPress }: DeleteDayButtonProps) {
  const { colors } = useTheme();
  const hook = { dataSet: { cardMenu: '' } };
  return (
    <View {...hook} style={{ position: 'absolute', right: 8, bottom: 8 }}>
      <IconButton
        label={`Delete ${formatDayMonthYear(day)}`}
        icon="trash-outline"
        size={16}
        color={colors.secondary}
        reach={0}
        radius={18}
        style={{ padding: 8, borderRadius: 16 }}
        onPress={onPress}
      />
    </View>
  );
}
