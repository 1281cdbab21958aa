import { ofTheDay } from './ofTheDay';

const SLAPS = [
  'NICE',
  '10/10',
  'CHEF’S KISS',
  'LEGEND',
  'NAILED IT',
  'BIG WIN',
  'CLEAN',
  'W',
] as const;

/** What is slapped onto a finished note: always the same for the same id. */
export const slapFor = (id: string): string => ofTheDay(SLAPS, id);
