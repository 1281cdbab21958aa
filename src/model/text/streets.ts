// The notation is explained in `wordPattern.ts`.

export const STREET_WORDS = `
  street, st, road, rd, avenue, ave, drive, dr, lane, ln, court, ct, place, pl, terrace, tce, parade,
  pde, boulevard, blvd, way, crescent, cres, grove, gr, highway, hwy, esplanade
`;

/** The start of a house number, and not of the minutes in '10:30 Hill Street'. */
export const HOUSE_NUMBER_START = '(?<!\\d[.:])\\b(?=\\d)';

/** After a number, these begin a measure or a count, no street: '5 minutes drive'. */
export const NOT_A_STREET_WORDS = `
  minute(s), min(s), hour(s), hr(s), day(s), night(s), week(s), month(s), year(s), star(s), people,
  person, kid(s), more, less, of, or, and, to, on, in, at, for, is, are, x, km(s), k, m, am, pm, time(s),
  way, lane, course, bed, bedroom(s), seater, part, step, door, storey, story
`;

/** No street name holds these in its middle: '2 pizzas on the way home'. */
export const NEVER_IN_A_STREET_NAME = `
  a, an, and, at, by, for, from, in, my, on, or, our, then, to, with, your
`;
