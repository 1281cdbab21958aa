import { FOES } from '@/model/game/foes';
import { gearById } from '@/model/game/gear';
import { PETS } from '@/model/game/pets';
import { own } from '@/model/own';
import { StillSvg } from '@/theme/marks/StillSvg';
import { GearIcon } from '../hero/GearIcon';
import { PET_ART } from '../hero/petArt';
import { FOE_BOX, foeArt } from '../stations/foeArt';
import { COIN, ITEM_ART, ITEM_BOX } from './itemArt';
import { type Shape, Shapes } from './Shapes';

type PictureProps = {
  of: readonly Shape[];
  box?: readonly [left: number, top: number, width: number, height: number];
  size: number;
};

/** A drawing, fitted into a square. */
const Picture = ({ of, box = ITEM_BOX, size }: PictureProps) => (
  <StillSvg width={size} height={size} viewBox={box.join(' ')}>
    <Shapes of={of} />
  </StillSvg>
);

export const Coin = ({ size = 16 }: { size?: number }) => <Picture of={COIN} size={size} />;

const PET_BOX = [-5, -8, 46, 40] as const;

/** The drawing of an item, a piece of gear, a pet or a foe, by its id. */
export function Thing({ id, size }: { id: string; size: number }) {
  if (gearById(id)) return <GearIcon id={id} size={size} />;
  const pet = PETS.find((one) => one.id === id);
  if (pet) return <Picture of={PET_ART[pet.id]} box={PET_BOX} size={size} />;
  const foe = FOES.find((one) => one.id === id);
  if (foe) return <Picture of={foeArt(foe)} box={FOE_BOX} size={size} />;
  return <Picture of={own(ITEM_ART, id) ?? []} size={size} />;
}
