/** Some programs write every unit, down to no years and no months. */
const DURATION = /^P(?:0+Y)?(?:0+M(?!$))?(?:0+W)?(?:(\d+)D)?T?(?:(\d+)H)?(?:(\d+)M)?(?:\d+S)?$/i;

/** "PT1H30M" as "1 hr 30". Other words stay as they are. */
export function isoDuration(text: string): string | undefined {
  const written = text.trim();
  const found = DURATION.exec(written);
  if (!found) return written || undefined;
  const [days, hours, minutes] = found.slice(1).map((digits) => Number(digits ?? 0));
  const allHours = (days ?? 0) * 24 + (hours ?? 0);
  if (allHours) return minutes ? `${allHours} hr ${minutes}` : `${allHours} hr`;
  return minutes ? `${minutes} min` : undefined;
}
