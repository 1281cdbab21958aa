// Words of running prose and of things told: they keep text from becoming a list. The notation is
// explained in `wordPattern.ts`.

export const SENTENCE_WORDS = `
  i, we, you, he, she, they, it, is, are, was, were, will, would, should, could, then, because, so,
  but, if, when, while
`;

/** In a sentence mostly, but also in a list of one's own things. */
export const OWNERS = 'my, our';

/** Someone speaks or is spoken of. */
export const PRONOUNS = 'i, we, you, he, she, they, it';

/** How a told line begins, besides a pronoun. */
export const NARRATIVE_OPENERS = 'was, were, is, are, then, but, so, because, and';

/** Many a line of a poem begins so, but nothing on a list. */
export const VERSE_OPENERS = `
  and, across, as the, at the, behind, beneath, between, in a, in the, into, like a, on a, on the,
  over the, through, under the, with a, with the, where, while, until, one of them, none of them
`;

export const PERSON_WORDS = 'me, him, her, them, us, i, you, we, they, he, she';

/** Past forms, most of them irregular. 'Read' is none: it is a task as often. */
export const PAST_VERBS = `
  went, came, got, had, was, were, did, made, took, drove, walked, ate, saw, met, left, arrived,
  finished, started, spent, bought, paid, called, visited, slept, woke, fed, ran, swam, wrote, rode,
  flew, caught, found, won, lost, lent, gave, told, asked, broke, fell, forgot, died
`;

/** Without a word before them, these go on with a sentence: 'and ends at 5pm'. */
export const HAPPENINGS = `
  arrives, begins, closes, departs, ends, finishes, lands, leaves, opens, starts, stops
`;

/** What a log tells: 'left home', 'fed the baby'. */
export const LOG_VERBS = `
  arrived, left, landed, finished, started, ended, done, back, wrapped, paid, met, ate, woke, slept,
  took, fed, gave, sorted, sent
`;

/** Above times, these say that all of it was. */
export const LOG_LABELS = 'log, diary, journal, reading(s), tagebuch, protokoll';

/** Words in 'ed' that are no past form. */
export const NOT_PAST = `
  need, feed, speed, bed, seed, shed, wed, red, bred, breed, proceed, exceed, weed, embed
`;
