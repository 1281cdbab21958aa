import { own } from '@/model/own';
import { inked, line, oval, type Shape } from '../art/Shapes';

const GOLD = '#F6C437';

/** All hats, in the coordinates of the hero's box. The top of his head is at y = 8, and 36 wide. */
export const HATS: Readonly<Record<string, readonly Shape[]>> = {
  twig_crown: [
    line('M27 14C38 20 58 20 69 14M29 11C42 17 56 15 68 10', '#1E1B2E', 5),
    line('M27 14C38 20 58 20 69 14M29 11C42 17 56 15 68 10', '#8B5E34', 3),
    line('M34 13L28 0M45 15L44 -3M56 15L62 -1M65 11L72 3', '#8B5E34', 3),
    inked('M28 0Q20 -2 21 -9Q29 -8 28 0ZM44 -3Q38 -8 43 -14Q49 -9 44 -3Z', '#6FBF4A'),
    inked('M62 -1Q61 -9 69 -11Q70 -3 62 -1Z', '#6FBF4A'),
  ],
  chef_hat: [
    inked(
      'M31 12V-6C16 -8 18 -27 33 -24C36 -37 60 -38 64 -24C79 -27 81 -8 66 -6V12Q48 18 31 12Z',
      '#FFFFFF',
    ),
    line('M31 2Q48 8 66 2M40 -5V-14M56 -5V-14', '#B9BDC9', 2),
  ],
  silver_helm: [
    line('M49 -13C45 -28 62 -33 76 -24', '#1E1B2E', 10),
    line('M49 -13C45 -28 62 -33 76 -24', '#E11D48', 7),
    inked('M22 20C20 -4 32 -14 48 -14S77 -4 75 20Q48 8 22 20Z', '#D6DEE9'),
    inked('M19 17Q48 2 78 17L76 5Q48 -9 21 5Z', '#A9B6C8'),
    line('M32 6.5V1M40 4V-1.5M48 3.5V-2.5M56 4V-1.5M65 6.5V1', '#3A4252', 2.2),
  ],
  party_hat: [
    inked('M34 12L57 -32L67 9Q50 18 34 12Z', '#EC4899'),
    line('M41 1L65 0M48 -13L62 -13', '#FDE047', 4),
    inked('M34 12L57 -32L67 9Q50 18 34 12Z', 'none'),
    inked(oval(57, -33, 5.5), '#22D3EE'),
  ],
  frog_crown: [
    inked('M26 12C24 -4 36 -8 48 -8S73 -4 71 12Q48 20 26 12Z', '#5DBB4B'),
    inked(oval(36, -9, 6.5), '#5DBB4B'),
    inked(oval(61, -9, 6.5), '#5DBB4B'),
    [oval(36, -9, 3.5), '#FFFFFF'],
    [oval(61, -9, 3.5), '#FFFFFF'],
    [oval(37.5, -8.5, 1.8), '#0F172A'],
    [oval(62.5, -8.5, 1.8), '#0F172A'],
    line('M33 4Q48 13 64 4', '#27632A', 2.2),
    inked('M41 -12L39 -23L45 -18L49 -26L53 -18L59 -23L57 -12Z', GOLD),
  ],
  cone_hat: [
    inked('M37 8L44 -32H53L61 8Z', '#F97316'),
    ['M40.2 -8H57.6L59.3 1H38.6ZM42.6 -22H55L56 -16H41.5Z', '#FFFFFF'],
    inked('M37 8L44 -32H53L61 8Z', 'none'),
    inked('M23 8H75L72 15H26Z', '#EA580C'),
  ],
  propeller_cap: [
    line('M48 -11V-19', '#1E1B2E', 3.5),
    inked(
      'M48 -20C38 -29 24 -27 23 -22S38 -15 48 -20ZM48 -20C58 -12 72 -13 74 -19S59 -26 48 -20Z',
      '#FACC15',
    ),
    inked('M26 14C24 -6 36 -12 48 -12S72 -6 70 14Q48 8 26 14Z', '#EF4444'),
    ['M37 -9C33 -3 32 4 33 11.5Q40 10 48 10V-12Q42 -12 37 -9Z', '#3B82F6'],
    ['M59 -9C63 -3 64 4 63 11.5Q56 10 48 10V-12Q54 -12 59 -9Z', '#22C55E'],
    inked('M60 10Q78 8 88 16Q76 20 62 17Z', '#EF4444'),
  ],
  umbrella_hat: [
    line('M48 10V-16', '#1E1B2E', 3),
    inked(
      'M16 -8C18 -30 34 -36 48 -36S79 -30 81 -8Q74 -14 67 -8Q58 -14 48 -8Q39 -14 30 -8Q22 -14 16 -8Z',
      '#38BDF8',
    ),
    ['M30 -8C31 -24 38 -33 48 -36C58 -33 66 -24 67 -8Q58 -14 48 -8Q39 -14 30 -8Z', '#FDE047'],
    line('M30 -8C31 -24 38 -33 48 -36C58 -33 66 -24 67 -8M48 -8V-36'),
    inked('M30 12Q48 4 67 12L66 17Q48 10 31 17Z', '#EF4444'),
  ],
  wizard_hat: [
    inked(
      'M33 10C36 -8 40 -22 48 -31C56 -38 68 -37 73 -26C65 -30 60 -26 61 -18C62 -8 64 0 66 10Z',
      '#5B3FA8',
    ),
    [star(48, -4, 5), GOLD],
    [star(56, -21, 3.5), GOLD],
    inked('M16 13Q48 -4 82 13Q48 24 16 13Z', '#7256C4'),
    line('M33 6Q48 12 66 6', GOLD, 3.5),
  ],
  top_hat: [
    inked('M32 10L29 -27Q48 -33 69 -27L65 10Z', '#262431'),
    ['M31.6 4L30.8 -4Q48 0 67 -4L66 4Q48 9 31.6 4Z', '#DC2626'],
    line('M36 -23L37 -8', '#5A5670', 2.5),
    inked('M20 9Q48 20 77 9L75 14Q48 24 22 14Z', '#262431'),
  ],
  pirate_hat: [
    inked('M14 14C18 -6 32 -24 49 -24S79 -6 84 14Q70 4 49 6T14 14Z', '#22202C'),
    line('M16 11C30 -1 68 -1 82 11', GOLD, 2.5),
    inked(oval(49, -11, 6.5, 6), '#FFFFFF'),
    ['M46 -6H52V-2H46Z', '#FFFFFF'],
    [oval(46.5, -11, 1.6), '#22202C'],
    [oval(51.5, -11, 1.6), '#22202C'],
  ],
  cowboy_hat: [
    inked('M31 9C30 -8 33 -20 40 -20Q48 -13 57 -20C65 -20 67 -8 66 9Z', '#B7793F'),
    ['M31 5L31.3 -1Q48 3 66 -1L66 5Z', '#6B3F1D'],
    inked('M8 0C10 14 30 8 48 8S87 14 89 0C94 18 72 19 48 19S3 18 8 0Z', '#C98B4E'),
  ],
  bucket_hat: [
    inked('M22 19L31 -24H66L76 19Q48 28 22 19Z', '#A8B3C2'),
    ['M52 -24H66L76 19Q64 23 52 23Z', '#00000022'],
    line('M27 -4Q48 2 71 -4M24 10Q48 17 74 10', '#6C7786', 2),
    inked(oval(48.5, -24, 17.5, 3.5), '#C9D2DE'),
  ],
  shades: [
    line('M20 25H77', '#111018', 4),
    inked('M23 24H49V31C49 42 25 42 23 31Z', '#15131D'),
    inked('M52 24H75V31C73 41 53 41 52 31Z', '#15131D'),
    line('M28 28L34 35M57 28L62 34', '#FFFFFF', 2.5),
  ],
  crown_gold: [
    inked('M28 13L23 -15L36 -4L48 -22L61 -4L74 -15L69 13Q48 20 28 13Z', GOLD),
    line('M28.5 8Q48 15 69 8', '#B7791F', 2.5),
    inked(oval(48, -22, 3.5), '#E11D48'),
    inked(oval(23, -15, 3), '#3B82F6'),
    inked(oval(74, -15, 3), '#3B82F6'),
    inked(oval(48.5, 3, 4, 4.5), '#E11D48'),
  ],
  halo: [
    line(oval(48, -15, 24, 7), '#B7791F', 7),
    line(oval(48, -15, 24, 7), '#FDE68A', 4.5),
    line('M18 -27L14 -32M48 -29V-35M78 -27L82 -32', '#FDE68A', 2.5),
  ],
  viking_helm: [
    inked('M25 8C8 8 2 -10 10 -25C12 -12 20 -8 29 -6Z', '#F4E7C8'),
    inked('M72 8C89 8 95 -10 87 -25C85 -12 77 -8 68 -6Z', '#F4E7C8'),
    inked('M23 15C22 -8 34 -17 48 -17S75 -8 74 15Q48 7 23 15Z', '#8E99A8'),
    inked('M22 16Q48 5 75 16L74 9Q48 -2 23 9ZM45 4L44 -16H53L52 4Z', '#C28A3A'),
  ],
};

const LEAVE_THE_CREST: readonly string[] = ['twig_crown', 'umbrella_hat', 'shades', 'halo'];

/** Whether a hat covers the crest, which must then not be drawn. */
export const coversCrest = (hat: string): boolean =>
  own(HATS, hat) !== undefined && !LEAVE_THE_CREST.includes(hat);

/** The umbrella that he balances on his head in the rain. */
export const UMBRELLA: readonly Shape[] = [
  line('M50 10V-22', '#1E1B2E', 4),
  inked(
    'M0 -8C4 -32 26 -39 50 -39S96 -32 100 -8Q90 -15 80 -8Q65 -16 50 -8Q35 -16 20 -8Q10 -15 0 -8Z',
    '#E11D48',
  ),
  ['M20 -8C22 -26 36 -36 50 -39C64 -36 78 -26 80 -8Q65 -16 50 -8Q35 -16 20 -8Z', '#FB7185'],
  line('M20 -8C22 -26 36 -36 50 -39C64 -36 78 -26 80 -8M50 -8V-39'),
];

function star(x: number, y: number, r: number): string {
  const points = Array.from({ length: 10 }, (_, at) => {
    const angle = (Math.PI * at) / 5;
    const far = at % 2 === 0 ? r : r * 0.45;
    return `${(x + far * Math.sin(angle)).toFixed(1)} ${(y - far * Math.cos(angle)).toFixed(1)}`;
  });
  return `M${points.join('L')}Z`;
}
