import { formatDayMonthYear } from '@/model/time/formatDay';
import { useTheme } from '@/theme/useTheme';
import { IONICONS } from '@/ui/iconShapes';
import type { DeleteDayButtonProps } from './deleteDayButtonProps';
import '@/editor/editor.css';
import './hiddenDelete.css';

/**
 * The button that deletes a day, for mouse and keyboard. It shows while one of them is on the day.
 * Every row has this button and it is rarely seen, so it is made of plain elements, which render fast.
 */
export function DeleteDayButton({ day, onPress }: DeleteDayButtonProps) {
  const { colors } = useTheme();
  return (
    <span data-card-menu="" data-delete-day="">
      <button type="button" aria-label={`Delete ${formatDayMonthYear(day)}`} onClick={onPress}>
        <svg viewBox="0 0 512 512" aria-hidden="true" fill="none" stroke={colors.secondary}>
          {IONICONS['trash-outline'].map(([path, lineWidth]) => (
            <path key={path} d={path} strokeWidth={lineWidth} />
          ))}
        </svg>
      </button>
    </span>
  );
}
