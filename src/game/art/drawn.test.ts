import { expect, it, vi } from 'vitest';
import { EVENTS } from '@/model/game/events';
import { FOES } from '@/model/game/foes';
import { FIGURES } from '../events/figures';
import { foeArt } from '../stations/foeArt';

vi.mock('react-native-svg', () => ({ Path: null }));

it('has a drawing of every foe, and of all that can be caught', () => {
  expect(FOES.filter((foe) => foeArt(foe).length === 0)).toEqual([]);
  const caught = EVENTS.filter(({ play }) => play === 'tap' || play === 'multi');
  expect(caught.filter(({ id }) => !FIGURES[id])).toEqual([]);
});
