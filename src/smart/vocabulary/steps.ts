// Words that tell the order of things. The notation is explained in `wordPattern.ts`.

export const FIRST_STEPS = 'first of all, firstly, first, step 1, 1st';

export const NEXT_STEPS = `
  then, next, after that, afterwards, finally, lastly, second, secondly, third, thirdly, once done
`;

/** 'next week' is a date, no step. */
export const NEXT_DATES = `
  next week, next month, next year, next time, next day, next morning, next door, next up
`;

/** A day before its plans: 'Tomorrow buy milk, eggs and bread'. */
export const TIME_LEADS = `
  today, tomorrow, tonight, later, this morning, this arvo, this afternoon, this evening, this weekend,
  on monday, on tuesday, on wednesday, on thursday, on friday, on saturday, on sunday, before, after
`;
