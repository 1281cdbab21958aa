import { formatDayMonthYear } from '@/model/time/formatDay';
import { useTheme } from '@/theme/useTheme';
import { IONICONS } from '@/ui/iconShapes';
import type { DeleteDayButtonProps } from './deleteDayButtonProps';
import '@/editor/editor.css';
import './hiddenDelete.css';

/**
 * The way to delete a day by mouse and by keyboard: it shows when one of them is on the day. Every row
 * has one that hardly anybody sees, so it is made of the browser's own elements and costs next to nothing.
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
