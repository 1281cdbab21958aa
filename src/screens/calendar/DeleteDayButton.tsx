import type { DeleteDayButtonProps } from './deleteDayButtonProps';

/** Fingers swipe the day, and a screen reader has an action for it. */
export const DeleteDayButton = (_props: DeleteDayButtonProps) => null;
