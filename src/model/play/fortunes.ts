import type { DayKey } from '@/model/records';

/** What is in a fortune cookie. Each day has its own, so their order counts. */
export const FORTUNES = [
  'The task you keep moving to tomorrow takes four minutes',
  'You will go in for milk and come out with milk',
  'You will cross something out so hard the pen goes through',
  'Somebody will offer you the last biscuit and mean it',
  'The thing you write down tonight will not wake you at 3 am',
  'A list of three things will beat a list of thirty',
  'An errand will cancel itself. Accept this graciously',
  'You will add a task you have already done, just to tick it',
  'You will find the pen in the first place you look',
  'Your lucky numbers are below. The lottery picked others',
  'A snack is coming. Look busy until it arrives',
  'The smallest thing on your list is feeling brave today',
  'One line written now will save you a whole phone call',
  'The shop will have the thing you came for, at eye level',
  'By tonight, one more thing will be done than this morning',
] as const;

/** The numbers under the fortune of the day. */
export function luckyNumbers(dayKey: DayKey): number[] {
  const day = Number(dayKey.slice(-2));
  return [3, 7, 12, 21, 42].map((number) => ((number + 3 * dayKey.length + day) % 49) + 1);
}
