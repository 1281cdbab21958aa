import { type Dig, isOpen } from '@/model/play/dig';
import type { SmallRock } from '@/model/play/geodes';
import { howMany } from '@/model/text/howMany';
import { SMALL, SmallGeode } from './SmallGeode';

type ClusterProps = {
  dig: Dig;
  rocks: readonly SmallRock[];
  /** The size of the area on which the rocks lie. */
  width: number;
  height: number;
  onCrack: (rock: number) => void;
};

/** Several small rocks, each of which the user must crack. */
export const Cluster = ({ dig, rocks, width, height, onCrack }: ClusterProps) =>
  rocks.map(({ x, y, hardness }, index) => {
    const taps = dig.hits[index] ?? 0;
    const left = hardness - taps;
    return (
      <SmallGeode
        key={`${x} ${y}`}
        x={x * width - SMALL.width / 2}
        y={y * height - SMALL.height / 2}
        taps={taps}
        hardness={hardness}
        label={`Small geode ${index + 1} of ${rocks.length}, ${howMany(left, 'tap')} to crack`}
        gone={isOpen(dig)}
        onPress={() => onCrack(index)}
      />
    );
  });
