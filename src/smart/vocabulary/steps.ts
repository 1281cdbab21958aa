// Words for an order. The notation is explained in `wordPattern.ts`.

export const FIRST_STEPS = 'first of all, firstly, first, step 1, 1st';

export const NEXT_STEPS = `
  then, next, after that, afterwards, finally, lastly, second, secondly, third, thirdly, once done
`;

/** Not steps, though they have such a word: 'next week', 'Next steps', 'second floor'. */
export const ORDINAL_STEPS = 'next, second, third';

/** A day before its tasks: 'Tomorrow buy milk, eggs and bread'. */
export const TIME_LEADS = `
  today, tomorrow, tonight, later, this morning, this arvo, this afternoon, this evening, this weekend,
  on monday, on tuesday, on wednesday, on thursday, on friday, on saturday, on sunday, before, after
`;
