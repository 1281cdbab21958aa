import { defineVoices, UNWRITTEN } from './voiceRow';

/** The voices of the themes with a character. */
export const PLUS_VOICES = defineVoices<'plus'>({
  terminal: {
    ...UNWRITTEN,
    endings: {
      busy: ['// EOF: stack full, coffee empty', '// EOF: heavy load, no leaks, all written down'],
      quiet: ['// EOF: 1 note, 0 warnings', '// EOF: minimal working example'],
      allDone: ['// EOF: all checks passed, ship it 🚀', '// EOF: exit code 0'],
      morning: ['// EOF: still booting, insert coffee'],
      evening: ['// EOF: commit, push, go home'],
    },
  },
  fyp: {
    ...UNWRITTEN,
    endings: {
      busy: ['That’s a lot of content for one day 🎬', 'Today is getting a part two 🎬'],
      quiet: ['One note, zero filler. Iconic', 'Short-form day. Love that for you'],
      allDone: [
        'Everything ticked. Smash that like 👍',
        'List finished, and it’s not clickbait 👍',
      ],
      morning: ['Morning routine, take one 🎬'],
      evening: ['And that’s a wrap. See you in the next one 👋'],
    },
  },
  rose: {
    ...UNWRITTEN,
    endings: {
      busy: ['Booked, busy and still glowing 🎀', 'So much on, and not a hair out of place 🎀'],
      quiet: ['One note, soft day 🌸', 'A little note for a gentle day 💗'],
      allDone: ['All ticked, with love 💕', 'List done. Face mask on 💆‍♀️'],
      morning: ['Main character morning ☕'],
      evening: ['Candle on, phone down, night night 🕯️'],
    },
  },
  gamer: {
    ...UNWRITTEN,
    endings: {
      busy: ['Quest log full. Backpack too 🎒', 'That’s no to-do list, that’s a raid ⚔️'],
      quiet: ['Just the main quest today 🗺️', 'One note. Speedrun pace ⏱️'],
      allDone: ['All quests complete. GG 🏆', '100% completion, no cheats 🏆'],
      morning: ['Day loaded. Press any key ☕'],
      evening: ['Save point reached 💾'],
    },
  },
  bigdog: {
    ...UNWRITTEN,
    endings: {
      busy: ['Rollin’ deep today, big dog 🐕', 'That’s a whole pack of notes. Respect'],
      quiet: ['One note, big bark 🐕', 'Lone wolf kinda day. Respect 🐺'],
      allDone: ['Every bone buried, big dog 🦴', 'List handled. Respect 🐕'],
      morning: ['Big dog’s up. Mornin’ ☀️'],
      evening: ['Back to the kennel, big dog 🌙'],
    },
  },
  bananas: {
    ...UNWRITTEN,
    endings: {
      busy: ['Ooh, whole bunchapa today 🍌', 'So many nanas, only two handos 🍌'],
      quiet: ['Uno nana. Is enoughpa 🍌', 'Teeny noto, big smilepa'],
      allDone: ['All peely-peely! Hoopla 🍌', 'Nana gone, listo gone. Yumpa 🎉'],
      morning: ['Hallopa! Uppy-uppy 🍌'],
      evening: ['Nighty nana, sleepy peely 🌙'],
    },
  },
  aussie: {
    ...UNWRITTEN,
    endings: {
      busy: ['Flat out like a lizard drinking 🦎', 'Big one today, legend'],
      quiet: ['One note. No dramas', 'Quiet one today. Too easy'],
      allDone: ['All done. Good on ya 🦘', 'Every last roo hopped home. Ripper 🦘'],
      morning: ['G’day! Heaps of day left, mate ☀️'],
      evening: ['That’ll do, mate. Barbie’s on 🔥'],
    },
  },
  cat: {
    ...UNWRITTEN,
    endings: {
      busy: ['So many notes. I sat on all of them 🐈', 'Busy human. Dinner is still at five'],
      quiet: ['One note. That leaves time for a nap 🐾', 'A quiet day, just as I planned it'],
      allDone: ['I knocked the whole list off the table 🐾', 'You did it all. I supervised 😼'],
      morning: ['You are up. The bowl is empty 🐾'],
      evening: ['It is dark. Now I run 🐈'],
    },
  },
  butler: {
    ...UNWRITTEN,
    endings: {
      busy: ['A most industrious day, if I may say so', 'Quite the agenda, Sir. Tea is served 🍵'],
      quiet: ['A single note, Sir. Admirable restraint', 'One matter only, and in perfect order'],
      allDone: ['All attended to. Very good, Sir 🎩', 'The list is polished and put away 🎩'],
      morning: ['The day has been ironed, Sir ☕'],
      evening: ['I shall draw the curtains, Sir 🌙'],
    },
  },
  goal: {
    ...UNWRITTEN,
    endings: {
      busy: ['End-to-end stuff today! ⚽', 'What a match! Nobody’s sitting down ⚽'],
      quiet: ['One note, one chance. Clinical ⚽', 'A cagey game, just the one note'],
      allDone: ['GOOOAL! The list is done ⚽', 'Clean sheet! Nothing got past you 🧤'],
      morning: ['And we’re off! First half under way ⚽'],
      evening: ['There’s the final whistle. What a day 🏟️'],
    },
  },
  brb: {
    ...UNWRITTEN,
    endings: {
      busy: ['~*so much 2 do*~ brb', 'line busy. so r u ☎️'],
      quiet: ['~ 1 note ~ just chillin’ ✌️', 'away msg: not much, u?'],
      allDone: ['~*~ all done ~*~ ur gr8', 'list complete!!1 w00t 💾'],
      morning: ['dialling up ur day… krrr bzzz ☎️'],
      evening: ['g2g, my mum needs the phone ☎️'],
    },
  },
  surfer: {
    ...UNWRITTEN,
    endings: {
      busy: ['Big swell today, dude 🌊', 'The sets kept coming. You kept paddling 🏄'],
      quiet: ['One clean wave. Stoked 🌊', 'Glassy out there. Barely a ripple'],
      allDone: ['Rode every single one, dude 🏄', 'List wiped out. You didn’t 🤙'],
      morning: ['Dawn patrol, dude 🌊'],
      evening: ['Sunset session. Board’s drying 🌅'],
    },
  },
  agent: {
    ...UNWRITTEN,
    endings: {
      busy: ['Heavy chatter today. Trust no one 🕶️', 'Today’s file: ████ pages and counting'],
      quiet: ['One note. You never saw it 🕶️', 'Nothing to report. Officially'],
      allDone: ['Mission accomplished. Eat the list 🕶️', 'All targets ██████. Good work'],
      morning: ['Your briefing is at ██:██. Bring ██████ ☕'],
      evening: ['Going dark. It’s bedtime 🌙'],
    },
  },
  sweetie: {
    ...UNWRITTEN,
    endings: {
      busy: ['A day with extra sprinkles 🍩', 'So much on your plate, and all of it cake 🍰'],
      quiet: ['Just a nibble of a day 🧁', 'Small batch today, made with love'],
      allDone: ['All done. Treat yourself 🍩', 'Not a crumb left on that list 🍪'],
      morning: ['Rise and shine, sugar 🥞'],
      evening: ['Sweet dreams, sweetie pie 🍬'],
    },
  },
  space: {
    ...UNWRITTEN,
    endings: {
      busy: ['Heavy traffic in orbit today 🛰️', 'So many notes, they have their own moon 🪐'],
      quiet: ['One note, floating peacefully 🧑‍🚀', 'All quiet on the far side of the moon 🌑'],
      allDone: ['The list has landed 🚀', 'Mission complete. Splashdown 🌊'],
      morning: ['T minus one coffee ☕'],
      evening: ['Engines off, stars on 🌌'],
    },
  },
});
