import { useEffect } from 'react';
import { View } from 'react-native';
import { held } from '@/model/game/belongings';
import type { GameSave } from '@/model/game/gameSave';
import { itemInfo } from '@/model/game/items';
import { boardToday, handIn } from '@/model/game/quests';
import { setOff } from '@/play/effects/effects';
import { notificationAsync } from '@/ui/haptics';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { GameButton } from '../kit/GameButton';
import { GameText } from '../kit/GameText';
import { currentSave, save } from '../kit/saved';
import { ui } from '../kit/skin';
import { tellOfGem, tellOfLevel } from '../kit/tell';
import { manyOf } from '../kit/words';
import { ItemRow } from './ItemRow';

type QuestBoardProps = { game: GameSave; onMsg: (text: string) => void };

/** Today's quests: items that the innkeeper wants. */
export function QuestBoard({ game, onMsg }: QuestBoardProps) {
  const today = useTodayKey();
  const { list, bonus } = boardToday(game, today).quests;
  useEffect(() => save(boardToday(currentSave(), today)), [today]);

  const bring = (index: number) => {
    const result = handIn(currentSave(), index, Math.random);
    if (!result.ok) return;
    save(result.game);
    void notificationAsync('success');
    onMsg(
      result.bonus
        ? 'All three done! The innkeeper hands you a chest: 150 coins 🎁'
        : `Thanks! 🪙 ${list[index]?.coins}`,
    );
    if (result.bonus) setOff('fireworks');
    if (result.levelUp) tellOfLevel(result.levelUp);
    if (result.gem) tellOfGem(result.gem);
  };

  return (
    <View style={ui.list}>
      {list.map(({ item, n, coins, xp, done }, index) => {
        const { name } = itemInfo(item);
        const has = Math.min(held(game, item), n);
        const label = has < n ? `Need ${n - has} more` : `Hand in ${n} ${name}`;
        return (
          <ItemRow
            key={item}
            id={item}
            mark={done && '✅'}
            name={`Bring ${n} ${manyOf(item)}`}
            detail={done ? 'Done, thank you!' : `${has}/${n} · 🪙 ${coins} and ${xp} XP`}
            faint={done}
          >
            <GameButton
              title={done ? 'Done' : 'Hand in'}
              label={done ? 'Done' : label}
              disabled={done || has < n}
              onPress={() => bring(index)}
            />
          </ItemRow>
        );
      })}
      <GameText style={[ui.dim, { textAlign: 'center' }]}>
        {bonus ? 'Board cleared. New requests tomorrow' : 'Do all three for a bonus chest'}
      </GameText>
    </View>
  );
}
