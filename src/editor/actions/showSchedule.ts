import { router } from 'expo-router';

/** Asks on which days the note shall come back. */
export const showSchedule = (blockId: string) =>
  router.push({ pathname: '/schedule', params: { blockId } });
