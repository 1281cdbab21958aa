// Words by which text that must stay as typed is known. The notation is explained in
// `wordPattern.ts`.

/** How a letter begins or ends. */
export const LETTER_LINES = `
  dear, hi, hello, hey, good morning, good evening, to whom it may concern
  love, lots of love, with love, all my love, cheers, regards, kind regards, best regards, best wishes,
  warm regards, yours, yours sincerely, yours faithfully, sincerely, many thanks, thank you, xoxo
`;

/** Commands and keywords with which only a line of code begins. */
export const CODE_WORDS = `
  npm, npx, yarn, pnpm, git, sudo, cd, ls, mkdir, chmod, ssh, scp, curl, wget, docker, kubectl, pip,
  apt get, systemctl, const, def, elif, async, await
`;

/** An answer in a chat, no item of a list. */
export const CHAT_WORDS = `
  ok, okay, yes, yeah, yep, no, nope, sure, cool, thanks, thank you, sorry, haha, lol, hi, hey, hello,
  see you, no worries, sounds good, on my way
`;

/** On a line of their own, these stand in a song. */
export const SONG_PARTS = 'chorus, chorus x#, refrain, verse, verse #, pre chorus';

/** What stands under these is no list. */
export const VERSE_TITLES = 'lyrics, poem, haiku, sonnet';
