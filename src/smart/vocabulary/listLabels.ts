// Words in the line next to a list that tell its kind. The notation is explained in `wordPattern.ts`. If a label has
// words of several kinds, numbered wins over bullets, and bullets over a checklist: 'Top 5 gift ideas', 'Gift ideas',
// 'Gifts'.

export const NUMBERED_LABELS = `
  top #, top#, top three, top five, top ten, top twenty, ranked, ranking(s), step(s), instruction(s),
  method, directions, recipe, how to, itinerary, agenda, schedule, timeline, running order, priorities,
  countdown, setlist, set list, playlist, queue, lineup, line up, order of, process, procedure,
  routine steps, stage(s), phase(s)
`;

export const BULLET_LABELS = `
  idea(s), names, thoughts, notes, options, favorite(s), favourite(s), favs, faves, pros, cons,
  quote(s), facts, highlights, lessons, takeaways, learnings, wins, memories, inspiration, vibes,
  brainstorm, symptoms
`;

/** Titles of shopping lists, such as 'Aldi' above 'Milk'. They may also be errands: 'Chemist' above 'Bank'. */
export const SHOPS = `
  market, supermarket, chemist, pharmacy, hardware, bakery, butcher, servo, woolies, woolworths, coles, aldi, iga,
  bunnings, costco, kmart, target, ikea, tesco, asda, sainsbury's, sainsburys, morrisons, lidl, waitrose, walmart,
  trader joe's, trader joes, whole foods, kroger, rewe, edeka
`;

/** The last words of other titles of shopping lists: 'Weekly shop', 'Chemist run', 'Sunday roast'. */
export const SHOP_TRIPS = 'shop, run, returns, lunches, roast, dinner';

/** Titles of lists, such as 'Gym' above 'Squats'. They may also be tasks: 'Gym' above 'Laundry'. */
export const PURSUITS = `
  gym, workout, exercise, training, homework, study, revision, exam, emails, flight, vitamins, meds
`;

/** Things to do that are named by one word. */
export const ERRANDS = `
  bank, bins, cleaning, dentist, dishes, doctor, haircut, hoovering, ironing, laundry, library, petrol, post office,
  recycling, shopping, vet, washing
`;

export const CHECKLIST_LABELS = `
  ${SHOPS}
  ${PURSUITS}
  to do(s), todo(s), things to, job(s), chore(s), errand(s), task(s), admin, checklist, list
  shopping, grocery, groceries, to buy, buy, to get, get, need(s), need to, bring, take, supplies,
  essentials, ingredients, gear, kit, docs, documents, paperwork, packing, pack, pickup(s),
  pick up(s), order, return(s), refund(s)
  remember, reminder(s), don't forget, dont forget, do not forget, prep, prepare
  follow up(s), followup(s), call(s), email, booking(s), appointment(s), appt(s), rsvp(s),
  invite(s), guest(s), gift(s), present(s), question(s), ask, to ask, discuss
  to read, to watch, to try, to visit, to see, to call, to email, to book, to fix, to clean, to make,
  to do, to finish, to cook, to pay, to order, to return, to sort, to plan
  reading list, watchlist, watch list, wishlist, wish list, bucket list, goal(s), resolution(s)
  books, podcasts, songs
  push day, pull day, leg day, exercises, routine, assignment(s), exams
  bill(s), payment(s), pay, trip, travel, holiday, vacation, camping, picnic, restaurants, cafes, movies,
  films, flights, moving, reno, renovation, diy,
  garden, repair(s), fix, maintenance
  party, wedding, birthday, christmas, xmas, easter, meal prep, mealprep, lunches, dinner(s)
  inbox, outstanding, pending, backlog, sprint, launch, release, deliverable(s), action(s),
  action item(s), next steps
  watch, medication(s)
  einkauf, einkaufen, einkaufsliste, einkaufszettel, packliste, aufgaben, erledigen, besorgen
  lista, compra(s), tareas, maleta
  liste, courses, faire, valise
  shoping, shoppng, grocerys, groceris, tomorow, tommorow, tommorrow
  morning, evening, night, weekly, daily, monthly, today, tonight, tomorrow, this morning, this arvo,
  this afternoon, this evening, this week, this weekend, this month, weekend, monday, tuesday,
  wednesday, thursday, friday, saturday, sunday
`;

/** A title may begin with these and go on: 'Shopping Saturday', 'Things to do', 'For Friday'. */
export const LIST_LEADS = `
  to do(s), todo(s), things, list, checklist, shopping, grocery, groceries, packing, jobs, chores, errands, tasks,
  moving, people, ppl, trip to, for, before, lista, liste, courses, * list
`;

/** Names of many things. At the end of a title they stand for its list: 'Party food'. */
export const LIST_ENDS = `
  stuff, things, bits, food, snacks, lunch, tea, roast, shop, run, plan(s), menu, clothes, points, day, meeting, to send
`;

/** At the end of a longer line, these are one thing to do or to buy: 'Dentist appointment'. A 'First aid kit' is many. */
export const SINGLE_THINGS = `
  appointment, appt, assignment, bill, booking, books, call, email, exam, flight, gift, invite, PE kit, payment, present,
  refund, repair, return
`;

/** Labels for things that are still needed. Their list is always a checklist, even for 'dried figs, baked beans'. */
export const NEED_LABELS = `
  need(s), must, should, have to, got to, gotta, want(s), to buy, to get, to do, to pack, to bring,
  to take, to read, to watch, to try, to make, to book, to call, to ask, to fix, to finish, to see,
  to visit, before i, before we
`;

/** A label that ends with one of these has a single value: 'Password hint: dog + year'. */
export const FACT_LABELS =
  'address, code, hint, iban, passcode, password, pin, username, wifi, wi fi';

/** Labels before what a person says. */
export const SPEECH_LABELS = 'said, says, asked, wrote, told me';

/** Between a task and its details: 'Ring the school re: trip, form'. */
export const MATTER_LABELS = 're';

/** Labels for the past. Their items can't be ticked. */
export const DIARY_LABELS = `
  i, i'm, i've, we, we've, was, were, ate, did, had, went, saw, loved, liked, learned, learnt, last,
  yesterday, best, worst, grateful, thankful, favorite, favourite, so far
`;

/** Headings of the parts of a recipe. */
export const PART_NAMES = 'ingredients, method, steps, instructions, directions, preparation';
