/** The day's lists as a weather report. */
export function listWeather(open: number, done: number): string {
  if (open === 0 && done === 0) return 'Clear skies. Not a list in sight ☀️';
  if (open === 0) return `Sunny! ${done} ticked, nothing left ☀️`;
  if (open >= 8) return `Storm warning: ${open} things left ⛈️ Take cover behind a coffee`;
  const chance = Math.min(99, 20 + 10 * open);
  return done > open
    ? `${chance}% chance of ticks, clearing this afternoon 🌤️`
    : `${chance}% chance of errands, clearing by the weekend 🌦️`;
}
