import type { DayKey } from '@/model/records';

export type DeleteDayButtonProps = { day: DayKey; onPress: () => void };
