import { useState } from 'react';
import { View } from 'react-native';
import type { GameSave } from '@/model/game/gameSave';
import { itemInfo } from '@/model/game/items';
import { buy, merchantDeal, type ShopItem, sell, shopStock } from '@/model/game/shop';
import type { Millis } from '@/model/records';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { Coin } from '../art/Thing';
import { GameButton } from '../kit/GameButton';
import { GameText } from '../kit/GameText';
import { Segments } from '../kit/Segments';
import { currentSave, save } from '../kit/saved';
import { ui } from '../kit/skin';
import { coinsOf } from '../kit/words';
import { ItemRow } from './ItemRow';

type ShopProps = { game: GameSave; now: Millis; onMsg: (text: string) => void };

const TABS = [
  { id: 'buy', label: 'Buy' },
  { id: 'sell', label: 'Sell' },
] as const;

/** The shop, "Odds & Bobs": the user buys today's offers, and sells what they have gathered. */
export function Shop(props: ShopProps) {
  const [tab, setTab] = useState<'buy' | 'sell'>('buy');
  return (
    <>
      <Segments value={tab} options={TABS} onChange={setTab} />
      <View style={ui.list}>{tab === 'buy' ? <Shelf {...props} /> : <Counter {...props} />}</View>
    </>
  );
}

const USES = { seed: 'Plant at the farm', item: 'Cook at the inn', gear: 'For Sir Vuvazeruvud' };

function Shelf({ game, now, onMsg }: ShopProps) {
  const deal = merchantDeal(game, now);
  const stock = shopStock(useTodayKey(), game);
  const take = (item: ShopItem) => {
    const before = currentSave();
    const after = buy(before, item);
    if (after === before) return;
    save(after);
    void notificationAsync('success');
    onMsg(`Bought ${item.name.toLowerCase()} ${item.emoji}`);
  };
  return (deal ? [deal, ...stock] : stock).map((item) => {
    const { id, name, price, kind } = item;
    const isOwned = game.owned.includes(id);
    return (
      <ItemRow
        key={id}
        id={id}
        name={name}
        detail={item === deal ? 'The merchant’s deal · gone soon' : USES[kind]}
        rare={item === deal}
      >
        <GameButton
          title={isOwned ? 'Owned' : `${price}`}
          icon={!isOwned && <Coin />}
          label={isOwned ? `${name}, owned` : `Buy ${name} for ${price} coins`}
          disabled={isOwned || game.coins < price}
          onPress={() => take(item)}
        />
      </ItemRow>
    );
  });
}

function Counter({ game, onMsg }: ShopProps) {
  const goods = Object.entries(game.bank).filter(([id, n]) => n > 0 && itemInfo(id).value > 0);
  const give = (id: string, n: number) => {
    const before = currentSave();
    const after = sell(before, id, n);
    if (after === before) return;
    save(after);
    void impactAsync('light');
    onMsg(`Sold for ${coinsOf(after.coins - before.coins)} 🪙`);
  };
  if (goods.length === 0) {
    return <GameText style={ui.dim}>Nothing to sell yet. Go gather something</GameText>;
  }
  return goods.map(([id, n]) => {
    const { name, value } = itemInfo(id);
    return (
      <ItemRow key={id} id={id} name={`${name} · ${n}`} detail={`🪙 ${value} each`}>
        <GameButton title="Sell 1" label={`Sell one ${name}`} onPress={() => give(id, 1)} />
        <GameButton title="All" label={`Sell all ${n} ${name}`} onPress={() => give(id, n)} />
      </ItemRow>
    );
  });
}
