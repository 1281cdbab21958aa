// Words that show that a text must stay as it was typed. The notation is explained in `wordPattern.ts`.

/** The beginning of a letter or message. */
export const GREETINGS = 'dear, hi, hello, hey, good morning, good evening, to whom it may concern';

/** The end of a letter or message. */
export const FAREWELLS = `
  love, lots of love, with love, all my love, cheers, regards, kind regards, best regards, best wishes,
  warm regards, yours, yours sincerely, yours faithfully, sincerely, many thanks, thank you, xoxo
`;

/** Commands and keywords with which only a line of code begins. */
export const CODE_WORDS = `
  npm, npx, yarn, pnpm, git, sudo, cd, ls, mkdir, chmod, ssh, scp, curl, wget, docker, kubectl, pip,
  apt get, systemctl, const, def, elif, async, await
`;

/** Answers in a chat, which aren't items. */
export const CHAT_WORDS = `
  ok, okay, yes, yeah, yep, nope, sure, cool, thanks, thank you, sorry, haha, lol, hi, hey, hello,
  see you, no worries, sounds good, on my way
`;

/** Lines that only occur in songs. */
export const SONG_PARTS = 'chorus, chorus x#, refrain, verse, verse #, pre chorus';

/** Headings of text that isn't a list. */
export const VERSE_TITLES = 'lyrics, poem, haiku, sonnet';
