import { describe, expect, it } from 'vitest';
import { findTimes } from './foundTimes';

/** The times as found in the text and as read: '7pm=19:0' */
const read = (text: string) =>
  findTimes(text).map(
    ({ start, end, hours, minutes }) => `${text.slice(start, end)}=${hours}:${minutes}`,
  );

describe('times in free text', () => {
  it.each([
    ['Meet at 7pm or 19:30, not 25:00', ['7pm=19:0', '19:30=19:30']],
    [
      '12am, 12 PM, noon, Midday and midnight',
      ['12am=0:0', '12 PM=12:0', 'noon=12:0', 'Midday=12:0', 'midnight=0:0'],
    ],
    ['7:30 p.m.', ['7:30 p.m.=19:30']],
    ['9:15-10:45am', ['9:15=9:15', '10:45am=10:45']],
    ['0am 13pm 7:75 24:00', []],
    ['at7pm, 7 amazing people, 19:301, forenoon', []],
    ['7.30pm, 7.10 p.m., 19.30', ['7.30pm=19:30', '7.10 p.m.=19:10']],
    [
      "Half past three, quarter to 9, 8 o'clock",
      ['Half past three=15:30', 'quarter to 9=8:45', "8 o'clock=8:0"],
    ],
    ['Lost 21:19, ran 5k in 22:45, a 16:10 format', []],
    ['Verse 0:10:15, v1.9 at 9am', ['9am=9:0']],
    ['7 or 10', []],
    ['Pub 8 tonight, then dinner for 6 tonight', ['8=8:0']],
    ['3pm: call Ann, 9:30: gym', ['3pm=15:0', '9:30=9:30']],
    ['Scale 1:50, ratio of 16:10, dilute 1:20', []],
    ['Score: 21:19, 19:21 and 21:15, tea 4:30', ['4:30=4:30']],
    ['Boil 10:30 min, ran 5:15/km, lunch 12:30', ['12:30=12:30']],
    ['Large scale test 4:10, odds 5:10, 7:30 gym', ['4:10=4:10', '7:30=7:30']],
    ['Read John 3:16, Romans 8:28 and Psalm 19:14 at 9:30', ['9:30=9:30']],
    ['John 3:16\nGenesis 1:26 with the kids\n1 Cor 13:11', []],
    ['Matthew 5:14-16 (Luke 6:31) and 1 Peter 4:10', []],
    ['Call John 3:30, James 4:15pm', ['3:30=3:30', '4:15pm=16:15']],
    ['Meet Mark at 4:12, Ruth 4:30-5:15', ['4:12=4:12', '4:30=4:30', '5:15=5:15']],
    ['Luke 5:12 train, room 3 Daniel 9:30', ['5:12=5:12', '9:30=9:30']],
  ])('%j', (text, expected) => {
    expect(read(text)).toEqual(expected);
  });
});
