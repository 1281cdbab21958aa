import { Confetti } from './Confetti';
import { EmojiRain } from './EmojiRain';
import { Fireworks } from './Fireworks';

/** The celebrations that any screen can set off, later ones above earlier ones. */
export const Celebrations = () => (
  <>
    <Confetti />
    <Fireworks />
    <EmojiRain />
  </>
);
