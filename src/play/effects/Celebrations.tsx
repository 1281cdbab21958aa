import { Confetti } from './Confetti';
import { EmojiRain } from './EmojiRain';
import { Fireworks } from './Fireworks';

/** Each flies above the ones before it. */
export const Celebrations = () => (
  <>
    <Confetti />
    <Fireworks />
    <EmojiRain />
  </>
);
