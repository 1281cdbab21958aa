import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';
import type { GameSkill } from '@/model/game/gameSave';
import { line, oval, type Shape, Shapes } from '../art/Shapes';

/** Where the hero works. It stays dim, so that what is to be tapped stands out. */
export const Backdrop = memo(({ skill }: { skill: GameSkill }) => (
  <View aria-hidden style={styles.backdrop}>
    <Svg width="100%" height="100%" viewBox="0 -45 340 250" preserveAspectRatio="xMidYMax slice">
      <Shapes of={BACKDROPS[skill]} />
    </Svg>
  </View>
));

const each = (xs: readonly number[], draw: (x: number, index: number) => string): string =>
  xs.map(draw).join('');

const fence = (y: number) =>
  each(
    [-4, 26, 56, 86, 116, 146, 176, 206, 236, 266, 296, 326],
    (x) => `M${x} ${y + 34}V${y}L${x + 6} ${y - 7}L${x + 12} ${y}V${y + 34}Z`,
  );

const BACKDROPS: Readonly<Record<GameSkill, readonly Shape[]>> = {
  woodcutting: [
    ['M-60 -60H400V260H-60Z', '#2F4A2A'],
    [oval(282, 42, 24), '#5C7F4A'],
    [
      each(
        [-10, 34, 80, 128, 172, 216, 262, 306, 350],
        (x, i) => `M${x} ${60 + (i % 3) * 16}L${x + 30} 150H${x - 30}Z`,
      ),
      '#3A5A33',
    ],
    ['M-60 150Q60 128 170 148T400 142V260H-60Z', '#456B3A'],
    ['M-60 180Q100 166 400 178V260H-60Z', '#53803F'],
  ],
  fishing: [
    ['M-60 -60H400V260H-60Z', '#2B4F66'],
    [oval(286, 36, 18), '#D9E8C4'],
    ['M-60 110L30 62L90 104L160 50L230 102L290 72L400 118V160H-60Z', '#37647E'],
    ['M-60 108Q60 92 180 106T400 100V260H-60Z', '#3F6B4A'],
    ['M-60 140Q120 130 400 142V260H-60Z', '#4A7B53'],
    line(
      each(
        [20, 70, 128, 300, 326, 160],
        (x, i) => `M${x} ${126 + (i % 3) * 7}l-3 -8M${x + 5} ${126 + (i % 3) * 7}l2 -9`,
      ),
      '#6B9C6B',
      2,
    ),
  ],
  mining: [
    ['M-60 -60H400V260H-60Z', '#3A3430'],
    [
      each(
        [10, 66, 120, 190, 250, 312],
        (x, i) => `M${x - 24} -60H${x + 24}L${x} ${14 + (i % 3) * 20}Z`,
      ),
      '#2A2522',
    ],
    ['M28 205V58L36 44H304L312 58V205H296V62H44V205Z', '#5C452E'],
    [
      each([80, 156, 238, 276], (x, i) => `M${x} ${92 + (i % 2) * 30}l7 -10l7 10l-7 10Z`),
      '#6E7FA8',
    ],
    ['M-60 178Q140 168 400 180V260H-60Z', '#4B433D'],
  ],
  cooking: [
    ['M-60 -60H400V260H-60Z', '#4A2E22'],
    ['M146 30H400V36H146Z', '#6B4630'],
    [each([160, 186, 292, 314], (x, i) => `M${x} 30V${14 - (i % 2) * 6}h16V30Z`), '#8A6244'],
    ['M26 14H90V62H26Z', '#2B3F5C'],
    [oval(74, 28, 8), '#E9E3B4'],
    line('M58 14V62M26 38H90M26 14H90V62H26Z', '#6B4630', 4),
    ['M-60 176H400V260H-60Z', '#6B4630'],
    line('M-60 188H400', '#50321F', 2),
  ],
  crafting: [
    ['M-60 -60H400V260H-60Z', '#3B3426'],
    line(
      'M-60 0H400M-60 40H400M-60 80H400M-60 120H400M90 -60V0M190 -60V0M290 -60V0M40 0V40M140 0V40M240 0V40M90 40V80M190 40V80M290 40V80M40 80V120M140 80V120M240 80V120',
      '#4A4231',
      3,
    ),
    ['M2 178V70C2 22 124 22 124 70V178Z', '#211B15'],
    ['M14 178C4 118 30 112 34 66C60 92 116 116 110 178Z', '#8F4217'],
    ['M30 178C22 140 50 130 52 104C78 128 92 150 88 178Z', '#C77B2A'],
    ['M-60 176H400V260H-60Z', '#57493A'],
  ],
  farming: [
    ['M-60 -60H400V260H-60Z', '#5E8FA8'],
    [oval(300, 18, 13), '#F3DE8A'],
    ['M-60 44Q60 14 180 36T400 26V260H-60Z', '#5C8B45'],
    [fence(28), '#A98758'],
    ['M-60 38H400V43H-60Z', '#A98758'],
    ['M-60 58Q140 50 400 58V260H-60Z', '#4C7437'],
    ['M-60 176Q140 166 400 176V260H-60Z', '#567F3F'],
  ],
  combat: [
    ['M-60 -60H400V260H-60Z', '#4A2626'],
    [
      each([22, 54, 86, 118, 150, 182, 214, 246, 278, 310], (x, i) =>
        oval(x, 18 - (i % 2) * 9, 10),
      ),
      '#5A302E',
    ],
    [
      each([6, 38, 70, 102, 134, 166, 198, 230, 262, 294, 326], (x, i) =>
        oval(x, 50 - (i % 2) * 9, 11),
      ),
      '#6B3B38',
    ],
    ['M-60 58H400V122H-60Z', '#7A5746'],
    line('M-60 78H400', '#5B3E33', 3),
    [each([40, 170, 300], (x) => `M${x - 12} 62H${x + 12}V94L${x} 104L${x - 12} 94Z`), '#A33B3B'],
    ['M-60 122H400V260H-60Z', '#9A7B57'],
    ['M-60 176Q140 168 400 178V260H-60Z', '#876A49'],
  ],
};

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
