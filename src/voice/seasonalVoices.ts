import { defineVoices, UNWRITTEN } from './voiceRow';

/** The voices of seasons and holidays, written as those who keep them would. */
export const SEASONAL_VOICES = defineVoices<'seasonal'>({
  spooky: {
    ...UNWRITTEN,
    endings: {
      busy: ['This page is crawling with notes 🕷️', 'A frightfully full day 🎃'],
      quiet: ['Quiet… too quiet 👻', 'One lonely note, rattling its chains ⛓️'],
      allDone: [
        'Here lies your list. It had a good life 🕯️',
        'All ticked. It can’t haunt you now 👻',
      ],
      morning: ['Morning? The bats only just got in 🦇'],
      evening: ['Did that note just move? 🕯️'],
    },
  },
  xmas: {
    ...UNWRITTEN,
    endings: {
      busy: ['Busier than the elves today 🧝', 'This sack won’t close 🎁'],
      quiet: ['One note, with a bow on top 🎀', 'One note. The elves call that a tea break 🧝'],
      allDone: ['List done, and checked twice 🎅', 'All wrapped up. Even the corners 🎁'],
      morning: ['Ho ho… hold on, coffee first ☕'],
      evening: ['Sleigh parked, boots off 🦌'],
    },
  },
  summer: {
    ...UNWRITTEN,
    endings: {
      busy: ['Busier than the ice cream van 🍦', 'A long day, and you filled it ☀️'],
      quiet: ['One note, then back to the hammock 🌴'],
      allDone: ['All done. Last one in the water… 🏖️'],
      morning: ['Windows open, sun’s in ☀️'],
      evening: ['The light’s in no hurry. Nor are you 🌇'],
    },
  },
  autumn: {
    ...UNWRITTEN,
    endings: {
      busy: ['Notes piling up like leaves 🍂', 'Any squirrel would be proud of today 🐿️'],
      quiet: ['One leaf on the page 🍁'],
      allDone: ['Raked up, every last one 🍂'],
      morning: ['Crisp start. Scarf on 🧣'],
      evening: ['Kettle on, blanket out 🍵'],
    },
  },
  winter: {
    ...UNWRITTEN,
    endings: {
      busy: ['Snowed under, and still standing ❄️', 'A blizzard of a day. Warm up now ☕'],
      quiet: ['One set of footprints in the snow ❄️'],
      allDone: ['Path’s clear. Cocoa time ☕'],
      morning: ['Frost outside, tea inside 🍵'],
      evening: ['Long night, thick socks 🧦'],
    },
  },
  spring: {
    ...UNWRITTEN,
    endings: {
      busy: ['Everything’s sprouting at once 🌱', 'Busy as a bee in the blossom 🐝'],
      quiet: ['One bud today 🌷'],
      allDone: ['The whole list is in bloom 🌸'],
      morning: ['Fresh air, fresh start 🌱'],
      evening: ['The birds have clocked off 🐦'],
    },
  },
  halloween: {
    ...UNWRITTEN,
    endings: {
      busy: ['A full bucket today, no tricks 🎃', 'Busier than a broom at midnight 🧹'],
      quiet: ['One note in the pumpkin patch 🎃'],
      allDone: ['All done. Now for the sweets 🍬'],
      morning: ['The pumpkins are still asleep 🎃'],
      evening: ['Porch light on. Here they come 👻'],
    },
  },
  christmas: {
    ...UNWRITTEN,
    endings: {
      busy: ['A day as full as the stockings 🧦', 'Merry and busy, in that order 🎄'],
      quiet: ['One note under the tree 🎄'],
      allDone: ['All done. Time to be merry 🎄'],
      morning: ['Carols on, coffee on 🎶'],
      evening: ['Lamps off, tree on 🎄'],
    },
  },
  boxingday: {
    ...UNWRITTEN,
    endings: {
      busy: ['Busy? On leftovers day? 🥪'],
      quiet: ['One note, no plans. Perfect 🛋️'],
      allDone: ['All done. One more mince pie, then 🥧'],
      morning: ['Pyjamas count as dressed today ☕'],
      evening: ['The last chocolate in the tin is yours 🍫'],
    },
  },
  thanksgiving: {
    ...UNWRITTEN,
    endings: {
      busy: ['A plate piled high today 🍽️'],
      quiet: ['One note, and plenty to be thankful for 🍂'],
      allDone: ['All done. Thankful for that, too 🥧'],
      morning: ['Oven’s warming, table’s waiting 🍂'],
      evening: ['Full plates, full hearts 🧡'],
    },
  },
  newyear: {
    ...UNWRITTEN,
    endings: {
      busy: ['Fireworks all day long 🎆'],
      quiet: ['One note and a whole year to go with it ✨'],
      allDone: ['All done. That’s one resolution kept 🥂'],
      morning: ['Quietly, please. It was a late one 🥂'],
      evening: ['Here’s to the next one 🥂'],
    },
  },
  july4: {
    ...UNWRITTEN,
    endings: {
      busy: ['More going on than at the parade 🎺'],
      quiet: ['One little sparkler of a note 🎇'],
      allDone: ['All done. Cue the fireworks 🎆'],
      morning: ['Flags out, grill ready 🇺🇸'],
      evening: ['Look up, it’s about to start 🎆'],
    },
  },
  lunarnewyear: {
    ...UNWRITTEN,
    endings: {
      busy: ['A full day, like a full table 🥟'],
      quiet: ['One note, in a lucky red envelope 🧧'],
      allDone: ['All done. May the whole year go so well 🏮'],
      morning: ['May today bring good fortune 🧧'],
      evening: ['Lanterns lit, family close 🏮'],
    },
  },
  ramadan: {
    ...UNWRITTEN,
    endings: {
      busy: ['A full day, carried with patience 🌙'],
      quiet: ['A quiet day, with room to reflect 🌙'],
      allDone: ['All done. The evening is yours 🌙'],
      morning: ['May the day be light and the heart calm 🌙'],
      evening: ['Dates, water, and good company 🌙'],
    },
  },
  diwali: {
    ...UNWRITTEN,
    endings: {
      busy: ['A day as lively as the market 🪔'],
      quiet: ['One small lamp lights the whole room 🪔'],
      allDone: ['All done, and every lamp is lit ✨'],
      morning: ['Colours on the doorstep, sweets on the tray 🌺'],
      evening: ['Lamps lit, sweets shared 🪔'],
    },
  },
  muertos: {
    ...UNWRITTEN,
    endings: {
      busy: ['A full day, bright as marigolds 🏵️'],
      quiet: ['One note, and someone to remember 🕯️'],
      allDone: ['All done. Now there’s time for stories 🏵️'],
      morning: ['Fresh marigolds, warm bread 🏵️'],
      evening: ['A candle for everyone we love 🕯️'],
    },
  },
  holi: {
    ...UNWRITTEN,
    endings: {
      busy: ['Colour on everything, today included 🌈'],
      quiet: ['One bright splash on the page 💛'],
      allDone: ['All done. Go and get colourful 💜'],
      morning: ['Old clothes on, colours ready 🌈'],
      evening: ['Pink ears are normal. They’ll wash 💗'],
    },
  },
  hanukkah: {
    ...UNWRITTEN,
    endings: {
      busy: ['A full day, and still room for latkes 🥔'],
      quiet: ['One small light goes a long way 🕯️'],
      allDone: ['All done. Your turn to spin ✨'],
      morning: ['A doughnut is a breakfast this week 🍩'],
      evening: ['Candles in the window 🕎'],
    },
  },
  kwanzaa: {
    ...UNWRITTEN,
    endings: {
      busy: ['Many hands made this day 🕯️'],
      quiet: ['One note, with purpose 🕯️'],
      allDone: ['All done, and done together ❤️🖤💚'],
      morning: ['Habari gani? A good day to build on ☀️'],
      evening: ['Candles lit, everyone at the table 🕯️'],
    },
  },
  stpatricks: {
    ...UNWRITTEN,
    endings: {
      busy: ['Busy day, so it was ☘️'],
      quiet: ['One note, and it’s a lucky one ☘️'],
      allDone: ['All done. That’s grand altogether ☘️'],
      morning: ['Tea first. Then more tea ☘️'],
      evening: ['Fiddles out, feet tapping 🎻'],
    },
  },
});
