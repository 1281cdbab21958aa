// What happens at one time of the day only. The notation is explained in `wordPattern.ts`.

export const MORNING_EVENTS = 'wake, wake up, get up, alarm, breakfast';

export const EVENING_EVENTS = 'dinner, supper, drinks, bedtime';
