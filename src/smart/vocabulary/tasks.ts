// Words in tasks. The notation is explained in `wordPattern.ts`.

/** The first words of tasks. */
export const TASK_VERBS = `
  call, ring, phone, text, message, email, e mail, reply, send, post, write, ask, tell, remind,
  invite, confirm, chase, ping, contact, talk to, speak to, follow up, apologise, apologize
  book, pay, buy, get, grab, pick up, drop off, drop, collect, return, order, shop, sell, donate,
  fetch, deliver, give, lend, invoice, transfer
  finish, start, check, cancel, renew, submit, file, sign, print, update, review, plan, schedule,
  organise, organize, arrange, sort, register, apply, lodge, backup, back up, research, vote, discuss,
  decide, choose, compare, edit, proofread, translate, download, upload, upgrade, deploy, merge,
  refactor, debug, remove, delete
  fix, paint, clean, wash, tidy, vacuum, hoover, mop, sweep, dust, declutter, water, feed, mow,
  iron, fold, hang, clear, empty, recycle, put, move, install, replace, change, refill, top up,
  charge, service, scrub, wipe, rinse, polish, unload, mend, repair, sew, prune, build, assemble,
  measure, sharpen, turn off, turn on, switch off, switch on
  cook, make, prep, prepare, preheat, heat, peel, grate, marinate, combine, bake, fry, boil, chop,
  add, mix, stir, whisk, knead, pour, simmer, melt, drain, serve, defrost, pack, unpack, take, bring,
  find, look for, look into, look up,
  try, borrow, hire, lock, draft, wake
  read, watch, learn, revise, memorise, memorize, rehearse, practise, practice, play
  visit, meet, walk, go to, go and, go for, go home, head, head to, pop to, swing by, drive
  stretch, shower, swim, surf
`;

/** Verbs that are also nouns: 'post the parcel' is a task, but 'phone charger' and 'iron' are things. */
export const VERBS_ALSO_THINGS = `
  book, dust, file, head, iron, mop, paint, phone, play, post, print, ring, shower, stretch, surf,
  swim, text, vacuum, wash, watch, water
`;

/** The words between a verb and its object: 'book the vet', 'phone Mum'. */
export const OBJECT_OPENERS = `
  the, a, an, my, our, your, his, her, their, this, that, these, some, all, for, with, up, out, in,
  mum, mom, dad, nan, grandma, grandpa
`;

/** These look like tasks, but are parts of an event. */
export const EVENT_PHRASES = `
  call time, call sheet, wrap, wrap party, pick up time, pick up point, pickup time, pickup point,
  drop off time, drop off point, dropoff time, dropoff point, set up, setup, sound check, soundcheck,
  walk through, walkthrough, meet and greet, meet & greet, clean up, cleanup, change over, changeover,
  make up, makeup, hair and make up, hair and makeup, print time, order of service, return trip
`;

/** Parts of an event, except before 'with': 'check in with Sam' is a task. */
export const CHECK_IN = 'check in, checkin';

export const SHOPPING_VERBS = 'buy, get, grab, pick up, need, order, collect, bring, pack';

/** After a shopping verb, these words mean that nothing is bought: 'get ready', 'pick up on it'. */
export const SHOPPING_PARTICLES = `
  up, out, in, on, off, over, back, ready, going, home, to, through, away, along, around, better,
  started, done, there, here, lost, married, dressed, it, them, him, her, me, us, well, of, rid, used,
  light, heavy, early, late
`;

/** Only after these words can a shopping list begin in the middle of a sentence. */
export const SHOPPING_JOINTS = 'and, to, then, also, please, must, should, need to, have to, gotta';

/** If the last item is only one of these words, the text was a sentence. */
export const TRAILING_ADVERBS = `
  badly, weird, odd, strange, right, lol, haha, please, thanks, though, too, maybe, honestly,
  seriously, really, soon, asap, urgently, desperately, apparently, obviously, sadly, luckily, finally,
  again
`;

export const VAGUE_ITEMS = 'now, later, soon, again, online, back, here, there';

/** A saying, not a list: 'call now, pay later'. */
export const VAGUE_OBJECTS = 'now, later, soon, today, tomorrow, again, here, there';

/** The time or place of the whole shopping trip. */
export const ERRAND_TAILS = `
  on the way home, on the way back, on the way there, on the way to *
  after work, after school, after soccer, after pilates, after the gym, after dinner, after lunch
  before work, before school, before dinner, before the party
  from the shops, from shops, from the supermarket, from supermarket, from the servo, from servo,
  from the chemist, from chemist
  today, tonight, tomorrow, this morning, this arvo, this afternoon, this evening, this weekend, later
  on monday, on tuesday, on wednesday, on thursday, on friday, on saturday, on sunday
  for breakfast, for lunch, for dinner, for tonight, for tomorrow
`;

/** Reminders to oneself. The list follows. */
export const REMINDER_LEADS = `
  remember to, don't forget, don't forget to, dont forget, dont forget to, do not forget,
  do not forget to, need to, have to, got to, gotta, must, remind me to, make sure to, make sure i,
  try to, todo, todo:, to do, to do:
`;

/** Openers that are often just a phrase: 'must say, lovely day'. */
export const MILD_LEADS = 'must, have to, got to, gotta';
export const FIGURES_OF_SPEECH = 'be, say, admit, love, laugh, wonder, hand it';

/** The beginnings of sentences with tasks. */
export const NEED_LEADS = `
  i need to, i really need to, i have to, i really have to, i've got to, i got to, i gotta, i must,
  i should, we need to, we really need to, we have to, we really have to, we've got to, we got to,
  we gotta, we must, we should, need to, have to, got to, gotta, must, please
`;
