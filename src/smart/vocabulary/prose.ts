// Words of prose and stories. A text with them doesn't become a list. The notation is explained in `wordPattern.ts`.

export const SENTENCE_WORDS = `
  i, we, you, he, she, they, it, is, are, was, were, will, would, should, could, then, because, so,
  but, if, when, while
`;

/** Mostly in sentences, but also in the user's own lists. */
export const OWNERS = 'my, our';

/** The speaker, or the person spoken about. */
export const PRONOUNS = 'i, we, you, he, she, they, it';

/** The first words of a story's sentences, besides pronouns. */
export const NARRATIVE_OPENERS = 'was, were, is, are, then, but, so, because, and';

/** The first words of many lines in poems, but of no items. */
export const VERSE_OPENERS = `
  and, across, as the, at the, behind, beneath, between, in a, in the, into, like a, on a, on the,
  over the, through, under the, with a, with the, where, while, until, one of them, none of them
`;

export const PERSON_WORDS = 'me, him, her, them, us, i, you, we, they, he, she';

/** Past forms that begin no thing: 'went for a walk'. */
export const TELLING_VERBS = `
  went, came, had, was, were, did, took, drove, walked, ate, arrived, slept, woke, ran, swam, wrote, flew, gave, told,
  asked, forgot, died
`;

/** Behind a verb in the past, these begin the rest of a clause, not a thing: 'booked the hotel'. */
export const CLAUSE_PARTS =
  'the, a, an, my, our, his, her, at, in, off, on, out, till, to, up, with';

/** Past forms, most of them irregular. 'Read' is missing, since it is often a task. */
export const PAST_VERBS = `
  ${TELLING_VERBS}
  got, made, saw, met, left, finished, started, spent, bought, paid, called, visited, fed, rode, caught, found, won,
  lost, lent, broke, fell
`;

/** At the start of a row, these continue the sentence before: 'and ends at 5pm'. */
export const HAPPENINGS = `
  arrives, begins, closes, departs, ends, finishes, lands, leaves, opens, starts, stops
`;

/** Among numbers, these show that they are times: 'Arrive 11.40', 'Wake up 5.30', 'Check in 3' */
export const JOURNEY_VERBS = `
  arr, arrive, dep, depart, land, leave, set off, get up, wake up, check in, checkin, check out, checkout, kick off
`;

/** Verbs in a log: 'left home', 'fed the baby'. */
export const LOG_VERBS = `
  arrived, left, landed, finished, started, ended, done, back, wrapped, paid, met, ate, woke, slept,
  took, fed, gave, sorted, sent
`;

/** Headings of a log. */
export const LOG_LABELS = 'log, diary, journal, reading(s), tagebuch, protokoll';

/** Words that end in 'ed' but aren't past forms. */
export const NOT_PAST = `
  need, feed, speed, bed, seed, shed, wed, red, bred, breed, proceed, exceed, weed, embed
`;
