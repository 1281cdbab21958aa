// Words for finding a note's title. The notation is explained in `wordPattern.ts`.

/** A line that begins with one of these is only a reminder, not a title. */
export const NOT_A_TITLE = `
  don't forget, dont forget, do not forget, remember, remind me, need(s), must, gotta, have to, please,
  buy, get, grab, pick up, also
`;

export const INGREDIENTS_INTROS = "ingredient(s), you'll need, shopping";
export const METHOD_INTROS = 'method, steps, instructions, directions';

export const TOPIC_LEADS = 'about, for, re, regarding, on';

export const PHRASE_ENDS = `
  at, on, in, by, before, after, with, to, and, or, but, so, from, until, tomorrow, today, tonight, this,
  next
`;

/** The past isn't a topic. */
export const TOLD = 'went, was, were, had, said, told, spent, got, did';

export const PLANNING_VERBS = `
  plan, book, organise, organize, prep, prepare, remember, sort, arrange, confirm, reschedule, cancel,
  move
`;

export const TOPICS = `
  dentist, doctor, physio, vet, haircut, appointment, meeting, interview, standup, flight, trip, holiday,
  hotel, birthday, wedding, party, dinner, bbq, barbecue, picnic, gift(s), present(s), workout, gym,
  budget, bills, rent, homework, assignment, exam, renovation, garden, recipe, playlist, reading list,
  movie night, date night
`;

export const TOPIC_SUFFIXES = `
  appointment, party, trip, ideas, night, plan(s), list, notes, dinner, shopping, check
`;

/** Contractions that look like a possessive: 'it's dinner'. */
export const NOT_OWNERS = `
  it's, that's, there's, what's, he's, she's, who's, let's, here's, today's, tonight's
`;

/** A line that ends with one of these needs its list to mean something: 'Grateful for'. */
export const OPEN_TITLE_ENDS = `
  a, an, and, at, by, for, from, in, my, of, on, or, our, some, the, to, with
`;
