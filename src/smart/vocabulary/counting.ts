// Words next to amounts and counts. The notation is explained in `wordPattern.ts`.

/** After these words, a number isn't an amount: 'Room 12', 'Chapter 3'. */
export const NUMBERED_THINGS = `
  at, by, from, until, till, to, or, around, about, arrive(s), depart(s), room, page, pg, no, no.,
  number, level, floor, gate,
  platform, aisle, table, seat, version, v, chapter, ch, row, bus, route, flight, step, size, age, aged,
  x, day, week, player, team, group, round, part, class, grade
`;

export const SPENDING_WORDS = `
  petrol, diesel, fuel, toll(s), ferry, train(s), tram, metro, bus, taxi, uber, parking, rent, power,
  electricity, electric, gas, water, broadband, internet, phone, groceries, food, dinner, lunch,
  breakfast, coffee, snacks, drinks,
  wine, beer, gift(s), ticket(s), museum, cinema, hostel, hotel, flight(s), insurance, rego, vet,
  doctor, dentist, gym, subscription(s), netflix, spotify, clothes, shoes, haircut, fee(s),
  deposit, bond, tip, hire, accommodation, airbnb, mortgage, loan, tax, childcare, nursery
`;

/** In a heading, these words mean that the numbers below are money. */
export const MONEY_LABELS = `
  budget, bill(s), cost(s), estimate, expense(s), fee(s), income, salary, wages, invoice(s), owed, price(s), quote,
  refund(s), savings, spending, spent
  ausgaben, kosten, presupuesto, gastos, dépenses, frais
`;

/** The last line of a sum, with or without 'grand' before it. */
export const TOTAL_WORDS = `
  total, sum, all up, altogether, grand total, grand sum, grand all up, grand altogether
`;

/** Rows that begin with these aren't expenses, though they are in a list of them. */
export const BALANCE_WORDS = `
  income, salary, wages, sales, profit, left, left over, remaining, balance, less, minus, discount, refund, lost, i owe
`;

export const SCORE_WORDS = `
  goals, points, score(s), votes, laps, wins, tries, runs, tally, count(s), coffees, drinks, rounds
`;

/** Facts, not counts of a day: 'I've had 3 kids'. */
export const LIFE_WORDS = `
  job(s), week(s), day(s), month(s), year(s), hour(s), minute(s), kid(s), children, babies, car(s),
  house(s), dog(s), cat(s), partner(s), boyfriend(s), girlfriend(s), husband(s), wives, surgeries,
  operations, accidents, interviews, offers, problems, issues, complaints, chances, goes, ideas,
  thoughts, dreams, lives, options, choices, reasons
`;

export const COUNT_WORDS = `
  today, tonight, so far, drank, drunk, drink, had, have had, count, counter, times, cup(s), glasses,
  reps, sets, laps, coffee(s), tea(s), beer(s), wine(s), water(s)
`;

/** What follows the counted thing in its label: 'Coffees I drank today'. */
export const COUNT_TAILS = `
  i, i've, i'd, i have, we, we've, drank, drunk, had, today, tonight, so far, count, counted,
  this morning, this week
`;

/** Measurements and numbers of things, not counts. */
export const MEASURES = `
  temp, temperature, weight, height, size(s), age(s), score, grade, mark(s), level, price, cost,
  balance, speed, pulse, bpm, heart rate, pressure, humidity, battery, room(s), number(s), code(s),
  pin(s), bay(s), birthday(s), bus(es), channel(s), extension(s), flat(s), seat(s), table(s), weights, wifi
`;

/** With a number, these words are a measurement: '72.4 kg', 'pulse 64'. */
export const READING_WORDS = `
  kg, lb(s), st, g, ml, l, cm, mm, km, c, f, bpm, mmhg, mmol, mg, dl, pulse, puls, hr, bp, temp, spo, min, h
`;
