import type { PlaceId } from '@/model/game/places';
import { inked, line, oval, type Shape } from '../art/Shapes';

const WOOD = '#8B5E34';

const tree = (x: number, y: number, crown: string, light: string): readonly Shape[] => [
  inked(`M${x - 2.5} ${y}V${y - 10}H${x + 2.5}V${y}Z`, WOOD),
  inked(
    `M${x} ${y - 33}C${x + 12} ${y - 32} ${x + 13} ${y - 20} ${x + 10} ${y - 13}C${x + 5} ${y - 8} ${x - 5} ${y - 8} ${x - 10} ${y - 13}C${x - 13} ${y - 20} ${x - 12} ${y - 32} ${x} ${y - 33}Z`,
    crown,
  ),
  line(`M${x - 6} ${y - 20}C${x - 6} ${y - 25} ${x - 3} ${y - 27} ${x} ${y - 28}`, light, 2.5),
];

const fir = (x: number, y: number, colour: string): readonly Shape[] => [
  inked(`M${x - 2} ${y}V${y - 8}H${x + 2}V${y}Z`, WOOD),
  inked(
    `M${x} ${y - 36}L${x + 8} ${y - 22}H${x + 4}L${x + 12} ${y - 6}H${x - 12}L${x - 4} ${y - 22}H${x - 8}Z`,
    colour,
  ),
];

const pond = (water: string, light: string): readonly Shape[] => [
  inked('M3 34C1 24 14 20 27 21C42 21 55 25 53 34C51 43 38 45 27 45S5 43 3 34Z', water),
  line('M11 31Q15 28 19 31T27 31M31 39Q35 36 39 39T47 38', light, 2),
];

const hill = (rock: string, light: string): readonly Shape[] => [
  inked('M3 45L9 25L19 20L25 9L38 13L44 27L53 45Z', rock),
  [`M9 25L19 20L25 9L28 22L17 30Z`, light],
  inked('M19 45V33C19 25 37 25 37 33V45Z', '#1B1720'),
  line('M18 45V31H38V45', '#1E1B2E', 5.5),
  line('M18 45V31H38V45', '#A9743F', 3),
];

export const PLACE_BOX = [-4, -8, 64, 56] as const;

/** The drawings of all places on the map, 56 wide and 48 high. */
export const PLACE_ART: Readonly<Record<PlaceId, readonly Shape[]>> = {
  house: [
    inked('M36 18V6H43V24Z', '#A8A29E'),
    inked('M10 45V23H46V45Z', '#F4E3C1'),
    inked('M4 26L28 5L52 26Z', '#D9493A'),
    inked('M23 45V32C23 27 33 27 33 32V45Z', '#7A4A22'),
    inked('M13 29H20V36H13ZM36 29H43V36H36Z', '#8FD3F4'),
  ],
  forest: [
    ...tree(14, 40, '#3F7A2E', '#7DB85C'),
    ...tree(42, 40, '#4E8F3A', '#8CC66A'),
    ...tree(28, 47, '#5DA545', '#A4DB82'),
  ],
  lake: [
    ...pond('#3D8FC4', '#BFE6FA'),
    inked('M20 19C24 8 34 6 39 13L45 11L43 20L37 18C32 21 25 22 20 19Z', '#F59E4B'),
    [oval(26.5, 15, 1.5), '#1E1B2E'],
    line('M17 26L14 22M24 26V23', '#BFE6FA', 2),
  ],
  mine: hill('#857B72', '#A89E94'),
  inn: [
    inked('M12 45L8 20L46 15L45 45Z', '#E8C793'),
    line('M10 32L45 30M27 18L28 45', WOOD, 2.5),
    inked('M2 22L24 2L53 15L50 20Z', '#7C4A2D'),
    inked('M31 45V35H39V45Z', '#5A3418'),
    inked('M14 24L21 23V29L15 30ZM33 21L40 20V26H34Z', '#FDE68A'),
    inked('M-1 30H8V41H-1Z', '#F6C437'),
    ['M-1 30H8V33.5H-1Z', '#FFFFFF'],
    line('M-1 33H-5V38H-1'),
  ],
  arena: [
    line('M28 14V1', '#1E1B2E', 2.5),
    inked('M28 1L42 5L28 10Z', '#E11D48'),
    inked('M4 22C4 10 52 10 52 22V40C52 48 4 48 4 40Z', '#D8BE90'),
    inked(oval(28, 22, 24, 8), '#8C6D46'),
    [oval(28, 23.5, 18, 5), '#E9D4A8'],
    inked('M9 43V36Q12 31 15 36V45ZM24 47V38Q28 32 32 38V47ZM41 45V36Q44 31 47 36V43Z', '#5C4227'),
  ],
  forge: [
    ['M37 6C33 1 40 -3 37 -8C44 -6 46 2 42 7Z', '#D6D3D1'],
    inked('M33 20V5H45V24Z', '#6B7280'),
    inked('M7 45V24H49V45Z', '#8D8794'),
    inked('M3 26L13 12H43L53 26Z', '#4B4553'),
    inked('M13 45V33C13 27 31 27 31 33V45Z', '#7C1D0E'),
    ['M16 45C13 38 20 38 20 31C26 34 30 39 27 45Z', '#F97316'],
    ['M19 45C18 41 22 40 22 37C25 40 26 42 24 45Z', '#FDE047'],
    inked('M35 36H49L46 40H44V45H38V41Q35 40 35 36Z', '#3B4252'),
  ],
  shop: [
    inked('M9 45V18H47V45Z', '#F2DFB8'),
    inked('M5 33H51V45H5Z', '#A9743F'),
    inked(oval(16, 31, 3.5), '#E11D48'),
    inked(oval(25, 31, 3.5), '#65A30D'),
    inked('M33 34V26H41V34Z', '#60A5FA'),
    inked(
      'M8 8H48L54 20Q50 26 45 20Q41 26 36.5 20Q32 26 28 20Q24 26 19.5 20Q15 26 11 20Q6 26 2 20Z',
      '#FFFFFF',
    ),
    [
      'M8 8H16L11 20Q6 25 2.5 20ZM24 8H32L36.5 20Q32 25 28 20Q24 25 19.5 20ZM40 8H48L53.5 20Q50 25 45 20Z',
      '#E2483D',
    ],
  ],
  farm: [
    inked('M2 47L8 30H48L54 47Z', '#7A4B27'),
    line('M15 31L11 46M28 31V46M41 31L45 46', '#54301A', 2.5),
    inked('M22 29V14L33 5L44 14V29Z', '#C8402F'),
    line('M22 14L33 5L44 14', '#FFFFFF', 2.5),
    line('M29 29V19H37V29L29 19M37 19L29 29', '#FFFFFF', 1.6),
    line(
      'M12 38Q8 36 8 32M12 38Q15 35 14 31M12 42V35M20 42Q16 40 16 37M20 42Q24 40 23 36',
      '#8BD450',
      2.4,
    ),
  ],
  spooky_grove: [
    line(
      'M24 46C26 34 22 30 15 22M25 34C30 26 36 26 41 15M24 30C26 20 24 14 27 5M36 23L47 22M18 26L7 26',
      '#1E1B2E',
      8,
    ),
    line(
      'M24 46C26 34 22 30 15 22M25 34C30 26 36 26 41 15M24 30C26 20 24 14 27 5M36 23L47 22M18 26L7 26',
      '#8B7A9E',
      4.5,
    ),
    inked('M44 45C36 45 36 34 44 34S52 45 44 45Z', '#F08A24'),
    ['M40 38L42 41H39ZM47 38L49 41H46ZM40 42H48L44 44.5Z', '#2A1608'],
    [oval(22, 36, 1.6), '#FDE047'],
    [oval(27, 36, 1.6), '#FDE047'],
  ],
  murky_pond: [
    ...pond('#4F6B4A', '#9DBF7F'),
    inked(oval(18, 16, 4), '#9DBF7F'),
    inked(oval(29, 9, 2.8), '#9DBF7F'),
    inked('M33 27C33 17 47 17 47 27Z', '#7C5BA6'),
    [oval(37, 23, 1.8), '#FDE047'],
    [oval(43, 23, 1.8), '#FDE047'],
  ],
  crypt: [
    inked('M9 45V22H47V45Z', '#8E8A9E'),
    inked('M4 23L28 5L52 23Z', '#6C6880'),
    inked('M20 45V32C20 25 36 25 36 32V45Z', '#17131F'),
    [oval(25, 35, 1.9), '#A3E635'],
    [oval(31, 35, 1.9), '#A3E635'],
    line('M28 10V18M25 13H31', '#D6D3E3', 2.2),
    inked('M-1 46V37C-1 32 8 32 8 37V46Z', '#B4B0C4'),
  ],
  frost_mine: [
    ...hill('#7FB4D6', '#CDE9F7'),
    inked('M42 45L46 25L51 32L54 45Z', '#E6F6FF'),
    inked('M0 45L4 30L9 38L11 45Z', '#E6F6FF'),
  ],
  snow_fort: [
    line('M28 14V1', '#1E1B2E', 2.5),
    inked('M28 1L40 4.5L28 9Z', '#3B82F6'),
    inked('M5 45V15H11V20H16V15H22V20H34V15H40V20H45V15H51V45Z', '#F8FCFF'),
    ['M40 21H51V45H40Z', '#C7DCEA'],
    inked('M22 45V35C22 28 34 28 34 35V45Z', '#49698A'),
    inked(oval(4, 43, 4), '#FFFFFF'),
    inked(oval(11, 44, 3.5), '#FFFFFF'),
  ],
  star_grove: [
    ...fir(14, 42, '#7C6CF0'),
    ...fir(43, 42, '#6557D8'),
    ...fir(28, 47, '#A192FF'),
    [oval(28, 10, 2.5), '#FFF7C2'],
    [oval(14, 6, 2), '#FFF7C2'],
    [oval(43, 6, 2), '#FFF7C2'],
  ],
  star_shore: [
    ...pond('#2F7FD1', '#A5F3FC'),
    inked('M12 25C12 10 30 5 40 15C46 21 40 27 36 23C38 17 30 15 27 25Z', '#67E8F9'),
    line('M17 23C18 14 27 11 34 14', '#FFFFFF', 2.4),
  ],
  star_crater: [
    inked('M1 45C5 30 13 26 28 26S51 30 55 45Z', '#5B5F8F'),
    inked(oval(28, 31, 17, 5.5), '#20244A'),
    inked('M19 31L22 19L31 15L38 22L37 31Q28 35 19 31Z', '#C4B5FD'),
    ['M22 19L31 15L29 24Z', '#F5F3FF'],
    line('M34 12L46 -2M28 10L35 1M40 17L50 9', '#FDE68A', 2.6),
  ],
  void_gate: [
    inked('M5 46V22C5 -4 51 -4 51 22V46H41V23C41 8 15 8 15 23V46Z', '#6D719E'),
    inked('M15 46V23C15 8 41 8 41 23V46Z', '#3B0F6B'),
    line('M28 28C31 25 34 29 30 32S20 31 22 25S34 18 37 26', '#E879F9', 2.8),
    line('M19 40C24 44 32 43 36 38', '#A855F7', 2.5),
  ],
};
