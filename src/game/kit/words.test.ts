import { expect, it } from 'vitest';
import { aPiece, coinsOf, countOf } from './words';

it('writes counts and items in correct English', () => {
  expect(
    [countOf(1, 'twig'), countOf(3, 'twig'), countOf(1, 'trout'), countOf(5, 'hotdog')].join(),
  ).toBe('1 twig,3 twigs,1 trout,5 hot dogs');
  expect([coinsOf(1), coinsOf(2)].join()).toBe('1 coin,2 coins');
  expect([aPiece('Twig crown'), aPiece('Iron axe'), aPiece('Pebble boots')].join()).toBe(
    'a twig crown,an iron axe,pebble boots',
  );
});
