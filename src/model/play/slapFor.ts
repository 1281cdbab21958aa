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
export function slapFor(id: string): string {
  let hash = 0;
  for (let at = 0; at < id.length; at += 1) hash = (hash * 31 + id.charCodeAt(at)) >>> 0;
  return SLAPS[hash % SLAPS.length] ?? SLAPS[0];
}
