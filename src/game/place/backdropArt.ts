import type { GameSkill } from '@/model/game/gameSave';
import type { AreaId } from '@/model/game/places';
import { line, oval, type Shape } from '../art/Shapes';

/** The width of every backdrop: that of the widest scene. Phones show the left half. */
export const BACKDROP_W = 640;

const each = (xs: readonly number[], draw: (x: number, index: number) => string): string =>
  xs.map(draw).join('');

/** x coordinates at equal distances, from `first` to the right edge. */
const along = (first: number, step: number): readonly number[] =>
  Array.from({ length: Math.ceil((BACKDROP_W - first) / step) }, (_, at) => first + step * at);

/** A rectangle over the whole width. */
const band = (top: number, bottom = 260) => `M0 ${top}H${BACKDROP_W}V${bottom}H0Z`;
const ALL = band(-60);

const fence = (y: number) =>
  each(along(-4, 30), (x) => `M${x} ${y + 34}V${y}L${x + 6} ${y - 7}L${x + 12} ${y}V${y + 34}Z`);

const dots = (points: readonly (readonly [number, number])[], r: number) =>
  points.map(([x, y]) => oval(x, y, r)).join('');

const SKY = [
  [14, -30],
  [52, 4],
  [88, -22],
  [126, 22],
  [160, -34],
  [196, -6],
  [232, 30],
  [262, -26],
  [300, 6],
  [330, -36],
  [20, 44],
  [318, 58],
  [366, -12],
  [402, 26],
  [440, -32],
  [478, 2],
  [516, 40],
  [548, -24],
  [586, 14],
  [622, -8],
] as const;

const bat = (x: number, y: number) =>
  `M${x} ${y}q-5 -9 -16 -8q5 4 4 10q6 -4 9 1l3 4l3 -4q3 -5 9 -1q-1 -6 4 -10q-11 -1 -16 8Z`;

/** What each area adds to a backdrop. The first area adds nothing. */
export const LIGHTS: Readonly<Record<AreaId, readonly Shape[]>> = {
  squiggleshire: [],
  spooky: [
    [ALL, '#2A145C8C'],
    [`${bat(60, -16)}${bat(236, 6)}${bat(300, -22)}${bat(430, 0)}${bat(548, -20)}`, '#150B2E'],
    [
      'M-60 176Q40 160 150 174T400 168T660 174V198Q530 206 400 200Q220 186 100 196T-60 194Z',
      '#C4B5FD33',
    ],
  ],
  frost: [
    [ALL, '#A9D3EE59'],
    ['M-60 180Q60 164 190 178T400 174T660 180V260H-60Z', '#E8F4FBD9'],
    [dots(SKY, 2.6), '#FFFFFFCC'],
  ],
  star: [
    [ALL, '#1B1F6B8C'],
    [dots(SKY, 1.6), '#FFFFFFCC'],
    line('M250 -34L214 -12M110 -40L84 -24M464 -36L430 -14M600 -30L574 -14', '#FFF7C2', 2),
  ],
};

export const BACKDROPS: Readonly<Record<GameSkill, readonly Shape[]>> = {
  woodcutting: [
    [ALL, '#2F4A2A'],
    [oval(282, 42, 24), '#5C7F4A'],
    [
      each(
        [-10, 34, 80, 128, 172, 216, 262, 306, 350, 396, 442, 486, 532, 578, 624],
        (x, i) => `M${x} ${60 + (i % 3) * 16}L${x + 36} 168H${x - 36}Z`,
      ),
      '#3A5A33',
    ],
    ['M-60 150Q60 128 170 148T400 142T660 150V260H-60Z', '#456B3A'],
    ['M-60 180Q100 166 400 178T660 174V260H-60Z', '#53803F'],
  ],
  fishing: [
    [ALL, '#2B4F66'],
    [oval(286, 36, 18), '#D9E8C4'],
    [
      'M-60 110L30 62L90 104L160 50L230 102L290 72L368 108L438 56L510 104L576 68L660 112V160H-60Z',
      '#37647E',
    ],
    ['M-60 108Q60 92 180 106T400 100T660 108V260H-60Z', '#3F6B4A'],
    ['M-60 140Q120 130 400 142T660 138V260H-60Z', '#4A7B53'],
    line(
      each(
        [20, 70, 128, 300, 326, 160, 396, 452, 520, 566],
        (x, i) => `M${x} ${126 + (i % 3) * 7}l-3 -8M${x + 5} ${126 + (i % 3) * 7}l2 -9`,
      ),
      '#6B9C6B',
      2,
    ),
  ],
  mining: [
    [ALL, '#3A3430'],
    [
      each(
        [10, 66, 120, 190, 250, 312, 370, 428, 492, 550, 610],
        (x, i) => `M${x - 24} -60H${x + 24}L${x} ${14 + (i % 3) * 20}Z`,
      ),
      '#2A2522',
    ],
    ['M28 205V58L36 44H572L580 58V205H564V62H312V205H296V62H44V205Z', '#5C452E'],
    [
      each(
        [80, 156, 238, 276, 372, 436, 520],
        (x, i) => `M${x} ${92 + (i % 2) * 30}l7 -10l7 10l-7 10Z`,
      ),
      '#6E7FA8',
    ],
    ['M-60 178Q140 168 400 180T660 176V260H-60Z', '#4B433D'],
  ],
  cooking: [
    [ALL, '#4A2E22'],
    [`M146 30H${BACKDROP_W}V36H146Z`, '#6B4630'],
    [
      each(
        [160, 186, 292, 314, 394, 420, 446, 540, 566],
        (x, i) => `M${x} 30V${14 - (i % 2) * 6}h16V30Z`,
      ),
      '#8A6244',
    ],
    ['M26 14H90V62H26Z', '#2B3F5C'],
    [oval(74, 28, 8), '#E9E3B4'],
    line('M58 14V62M26 38H90M26 14H90V62H26Z', '#6B4630', 4),
    [band(176), '#6B4630'],
    line(`M0 188H${BACKDROP_W}`, '#50321F', 2),
  ],
  crafting: [
    [ALL, '#3B3426'],
    line(
      each([0, 40, 80, 120], (y, row) => {
        const joints = along(row % 2 === 0 ? 90 : 40, 100);
        return `M0 ${y}H${BACKDROP_W}${each(joints, (x) => `M${x} ${row === 0 ? -60 : y - 40}V${y}`)}`;
      }),
      '#4A4231',
      3,
    ),
    ['M2 178V70C2 22 124 22 124 70V178Z', '#211B15'],
    ['M14 178C4 118 30 112 34 66C60 92 116 116 110 178Z', '#8F4217'],
    ['M30 178C22 140 50 130 52 104C78 128 92 150 88 178Z', '#C77B2A'],
    [band(176), '#57493A'],
  ],
  farming: [
    [ALL, '#5E8FA8'],
    [oval(300, 18, 13), '#F3DE8A'],
    ['M-60 44Q60 14 180 36T400 26T660 40V260H-60Z', '#5C8B45'],
    [fence(28), '#A98758'],
    [band(38, 43), '#A98758'],
    ['M-60 58Q140 50 400 58T660 54V260H-60Z', '#4C7437'],
    ['M-60 176Q140 166 400 176T660 172V260H-60Z', '#567F3F'],
  ],
  combat: [
    [ALL, '#4A2626'],
    [each(along(22, 32), (x, i) => oval(x, 18 - (i % 2) * 9, 10)), '#5A302E'],
    [each(along(6, 32), (x, i) => oval(x, 50 - (i % 2) * 9, 11)), '#6B3B38'],
    [band(58, 122), '#7A5746'],
    line(`M0 78H${BACKDROP_W}`, '#5B3E33', 3),
    [each(along(40, 130), (x) => `M${x - 12} 62H${x + 12}V94L${x} 104L${x - 12} 94Z`), '#A33B3B'],
    [band(122), '#9A7B57'],
    ['M-60 176Q140 168 400 178T660 174V260H-60Z', '#876A49'],
  ],
};
