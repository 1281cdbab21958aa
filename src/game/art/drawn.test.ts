import { expect, it, vi } from 'vitest';
import { EVENTS } from '@/model/game/events';
import { FOES } from '@/model/game/foes';
import { FINDS } from '@/model/game/items';
import { packetOf, SEEDS } from '@/model/game/seeds';
import { FIGURES } from '../events/figures';
import { foeArt } from '../stations/foeArt';
import { ITEM_ART } from './itemArt';

vi.mock('react-native-svg', () => ({ Path: null }));

it('has a drawing for every foe, event and item', () => {
  const items = [...FINDS, ...SEEDS.map(({ id }) => ({ id: packetOf(id) }))].map(({ id }) => id);
  expect([...items, 'sausage', 'charcoal'].filter((id) => !ITEM_ART[id])).toEqual([]);
  expect(FOES.filter((foe) => foeArt(foe).length === 0)).toEqual([]);
  const caught = EVENTS.filter(({ play }) => play === 'tap' || play === 'multi');
  expect(caught.filter(({ id }) => !FIGURES[id])).toEqual([]);
});
