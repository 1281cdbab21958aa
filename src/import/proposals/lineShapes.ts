// Recognises lines of call sheets, schedules and plans.

import { splitTimeLabel, type TimeLabelSplit } from '@/model/time/timeLabels';

/** The separator between a label and its value. It isn't the hyphen in "Make-up" and "Set-up". */
const SIGN = '(?:\\s*[:–]|\\s+-(?=\\s))\\s*';

const LOCATION_RE = new RegExp(
  `^(locations?|unit base|base camp|base|parking|set|venue|address|meeting point|where)${SIGN}(\\S.*)$`,
  'i',
);
const SAFETY_RE =
  /\b(?:nearest hospital|hospital|safety|emergency|first aid|hazard|fire exit|ambulance|police)\b/i;
const WEATHER_RE = /\b(?:weather|forecast|sunrise|sunset|°|degrees|rain|cloudy|sunny|wind)\b/i;

export const isLocation = (line: string) => LOCATION_RE.test(line);
export const isSafety = (line: string) => SAFETY_RE.test(line);
export const isWeather = (line: string) => !isSafety(line) && WEATHER_RE.test(line);

/**
 * The name of a place without the label "Location". Other labels stay, since they tell more.
 *
 *     placeName('Location: Mill Lane') // 'Mill Lane'
 *     placeName('parking - Mill Lane') // 'parking: Mill Lane'
 */
export function placeName(line: string): string {
  const [, label = '', place = ''] = LOCATION_RE.exec(line) ?? [];
  if (!place) return line;
  return /^locations?$/i.test(label) ? place : `${label}: ${place}`;
}

const CREW_RE = new RegExp(
  `^([^:–]{2,32}?)${SIGN}([^\\d+()]{2,40}?)(?:[\\s,:–-]{1,5}([+\\d][\\d ()-]{6,}))?$`,
);

/** crewRow('Gaffer - Ana Lopes 0171 234567') // ['Gaffer', 'Ana Lopes', '0171 234567'] */
export function crewRow(line: string): readonly string[] | null {
  const cells = CREW_RE.exec(line)?.slice(1);
  return cells?.map((cell) => cell?.trim() ?? '') ?? null;
}

const SHOT_RE = /^(?:shot|scene|sc)\.?\s*\d/i;

export const isShot = (line: string) => SHOT_RE.test(line);

const BOOKING_RE =
  /^(flight|hotel|car hire|rental car|ferry|train|bus|tour|airbnb|accommodation|booking|confirmation|pnr|reference|ref)\b(?!-\w)\s*[:–-]?\s*(.*)$/i;

/** bookingRow('Flight: BA 12') // ['Flight', 'BA 12'] */
export const bookingRow = (line: string): readonly string[] | undefined =>
  BOOKING_RE.exec(line)?.slice(1);

/** A line that begins with a time of day. */
export function clockLine(line: string): TimeLabelSplit | null {
  const split = splitTimeLabel(line);
  return split?.kind === 'clock' ? split : null;
}
