import type { ComponentType } from 'react';
import { own } from '@/model/own';
import type { CardId, GameId } from '@/model/play/nextPair';
import { AskTheBall } from '../cards/AskTheBall';
import { DiceAndCoin } from '../cards/DiceAndCoin';
import { FortuneCookie } from '../cards/FortuneCookie';
import { HotDogFacts } from '../cards/HotDogFacts';
import { ListWeather } from '../cards/ListWeather';
import { News } from '../cards/News';
import { StickerPeel } from '../cards/StickerPeel';
import { TickCounter } from '../cards/TickCounter';
import { Fidgets } from '../games/Fidgets';
import { SquigglePet } from '../games/SquigglePet';
import { SquiggleRace } from '../games/SquiggleRace';
import { StopwatchDare } from '../games/StopwatchDare';
import { WhackASquiggle } from '../games/WhackASquiggle';
import { GeodeGame } from '../geodes/GeodeGame';

const GAME_VIEWS: Readonly<Record<GameId, ComponentType>> = {
  geodes: GeodeGame,
  fidgets: Fidgets,
  pet: SquigglePet,
  whack: WhackASquiggle,
  stopwatch: StopwatchDare,
  race: SquiggleRace,
};

const CARD_VIEWS: Readonly<Record<CardId, ComponentType>> = {
  news: News,
  ball: AskTheBall,
  fortune: FortuneCookie,
  peel: StickerPeel,
  weather: ListWeather,
  ticks: TickCounter,
  dice: DiceAndCoin,
  hotdog: HotDogFacts,
};

/** Renders a game by its id, or nothing if only a later version has this game. */
export function GameWidget({ id }: { id: string }) {
  const Game = own(GAME_VIEWS, id);
  return Game ? <Game /> : null;
}

/** Renders a card by its id, or nothing if only a later version has this card. */
export function CardWidget({ id }: { id: string }) {
  const View = own(CARD_VIEWS, id);
  return View ? <View /> : null;
}
