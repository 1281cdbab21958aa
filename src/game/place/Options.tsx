import { held } from '@/model/game/belongings';
import type { Foe } from '@/model/game/foes';
import type { GameSave } from '@/model/game/gameSave';
import type { Resource } from '@/model/game/resources';
import { Thing } from '../art/Thing';
import { ChipRow } from '../kit/ChipRow';
import { GameChip } from '../kit/GameChip';

type OptionsProps = {
  game: GameSave;
  options: readonly (Resource | Foe)[];
  /** The hero's level in the skill of the place. */
  level: number;
  chosenId: string;
  onChoose: (id: string) => void;
};

/** The resources to gather at a place, or the foes to fight there. */
export const Options = ({ game, options, level, chosenId, onChoose }: OptionsProps) => (
  <ChipRow style={{ paddingTop: 10 }}>
    {options.map((option) => {
      const { id, name, level: needed } = option;
      const isLocked = needed > level;
      const [shown, told] =
        'hp' in option
          ? [`Lv ${needed}`, `level ${needed}`]
          : [`${held(game, id)}`, `${held(game, id)} in the bag`];
      return (
        <GameChip
          key={id}
          title={isLocked ? `🔒 ${name} · ${needed}` : `${name} · ${shown}`}
          icon={!isLocked && <Thing id={id} size={20} />}
          label={`${name}, ${isLocked ? `needs level ${needed}` : told}`}
          selected={id === chosenId}
          disabled={isLocked}
          onPress={() => onChoose(id)}
        />
      );
    })}
  </ChipRow>
);
