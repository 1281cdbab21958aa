// Words that tell whether a capitalised word is a name: plain words in lower case.

/** Often capitalised, but never a name. */
export const NOT_NAMES = `
  i, i'm, i'll, i've, i'd, ok, okay, yes, no, hi, hey, thanks, please, am, pm, tv, id, sun, mon, tue,
  tues, wed, thu, thur, thurs, fri, sat, mondays, tuesdays, wednesdays, thursdays, fridays, saturdays,
  sundays
`;

/** Not names when written in capitals. */
export const CAPS_ABBREVIATIONS = `
  pdf, hr, eod, fyi, tbc, tba, tbd, eta, diy, faq, cv, pin, atm, gst, vat, byo, rsvp, ps, nb, url, usb,
  sms, ceo, cfo, pa, pr, qa, ui, ux, ai, api, wfh, ooo, cob, eom, eow, kpi, roi, pto, rdo, dob, po, ac,
  dvd, cd, pc, gps, sim, wifi, lol, omg, btw, imo, tbh, idk, aka, na, it
  bbq, bp, ct, dna, ecg, er, gp, hq, icu, iv, led, mri, vip
`;

/** Capitalised words with one of these are a sentence, not a name. */
export const NAME_BREAKERS = `
  we, you, he, she, they, it, me, us, should, would, could, do, does, did, not, is, are, was, were, to,
  be, have, has
`;

/** Not part of the name after them: 'Dear Anna'. */
export const GREETINGS = `
  dear, love, hello, cheers, regards, happy, hallo, liebe, lieber, hola, querida, querido, bonjour,
  salut, cher, chère
`;

/** Capitalised at the start of a sentence: 'Meet Tom Sanders'. */
export const SENTENCE_OPENERS = `
  the, a, an, my, our, your, his, her, their, this, that, these, those, it, we, you, he, she, they, if,
  when, so, but, and, then, also, just, maybe, please, remember, need, dont, don't, let, let's, can,
  how, what, where, who, why, here, there, sorry, serves, makes, owe
  call, ring, text, email, ask, tell, meet, see, visit, book, pay, buy, get, pick, drop, take, bring,
  send, go, head, drive, fly, lunch, dinner, breakfast, coffee, drinks, catch, up, at, in, on, to, from,
  with, for, after, before, by, check, find, order, return, write, finish, start, plan, try, watch,
  read, thank, congratulate, wish, invite, collect
`;

/** Part of a name, but not a name alone: 'Aunt', 'Lake'. */
export const NAME_PREFIXES = `
  mr, mrs, ms, miss, dr, prof, sir, dame, aunt, auntie, uncle, nan, nana, grandma, grandpa, pop, father,
  mother, sister, brother, saint, st, mt, lake, port, cape, fort
`;

/** Small words inside a name: 'Isle of Skye'. */
export const NAME_LINKS = 'of, de, da, del, della, di, du, la, le, van, von, der, den, bin, al';

/** The small words of a title: 'Crime and Punishment'. */
export const TITLE_LINKS = 'the, a, an, and, of';

/** In German all nouns are capitalised. A text with one of these words is German, so its capitals don't show names. */
export const GERMAN_WORDS = `
  und, oder, auch, nicht, noch, für, mit, bei, nach, zum, zur, auf, ist, sind, wir, ich, das, dem, ein,
  eine, einen, kein, keine, bitte, heute, morgen, uhr, dann, danach, wieder, nächste, nächster
`;

/** German verbs, also at the end of a longer one: 'abholen', 'einkaufen'. */
export const GERMAN_VERBS = `
  bringen, fahren, gehen, holen, kaufen, machen, nehmen, putzen, rufen, waschen, weisen, zahlen
`;

export const URGENT_WORDS = `
  urgent, important, asap, a.s.a.p., deadline, due date, overdue, priority, critical, final notice
`;
