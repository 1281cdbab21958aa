import { describe, expect, it } from 'vitest';
import { introLabel, kindTitle, smartTitle, topicTitle } from './smartTitles';

it.each([
  ['Shopping: milk, eggs', 'Shopping', true],
  ['PACKING\npassport\ncharger', 'Packing', true],
  ['Rome\nClothes:\n- shirts\n- socks\nTech:\n- phone\n- charger', 'Rome', true],
  ['Monday:\n- gym\n- laundry\nTuesday:\n- dentist', null, false],
  ['Buy milk, eggs, candles', 'Shopping list', false],
  ['shopping\nmilk\neggs\nbread', 'Shopping list', true],
  ['for tonight\nmilk\neggs\nbread', 'Shopping list', false],
  ['- milk\n- glue\n- tape', null, false],
  ['Invoice 2027-031\nLogo €900\nCards €450\nVan €380', 'Invoice 2027-031', true],
  ['Invoice Ana\nLogo €900\nCards €450\nVan €380', 'Spending', false],
  ['Rent $1200\nPower $85\nFood $60', 'Spending', false],
  ['I’ve had 3 coffees today', 'Coffees', false],
  ['9am gym\n11am dentist', 'Schedule', false],
  ['00:10 Intro\n00:40 Verse', null, false],
  ['Ingredients:\n- 2 eggs\n- flour\nMethod:\n1. mix\n2. bake', 'Recipe', false],
  ['Some thoughts on the Smith wedding, first draft', 'Smith wedding', false],
  ['Some thoughts on the garden, first draft', null, false],
])('titles %j', (typed, title, fromIntro) => {
  expect(smartTitle(typed)).toEqual(title && { title, fromIntro });
});

it('titles a list of addresses', () => {
  const items = [{ text: '1 King St' }, { text: '22b Queen Anne Road' }];
  expect(kindTitle([{ kind: 'bullets', items }])).toBe('Places');
});

describe('introLabel', () => {
  it.each([
    ['Call:', 'Call'],
    ['BBQ -', 'BBQ'],
    ['iPhone apps:', 'iPhone apps'],
  ])('%s', (intro, label) => expect(introLabel(intro)).toBe(label));

  it.each([
    ...['I need to get', 'Please grab', 'Remember to', 'Go to', 'Grateful for:', 'Tomorrow buy'],
    'Tonight we need:',
    ...['lower case', 'Call Anna', 'One two three four five:', 'Why?', '2 things:', ''],
  ])('makes no title of %j', (intro) => expect(introLabel(intro)).toBeNull());
});

it.each([
  ['Book the dentist for Ella', 'Dentist'],
  ['Mum’s birthday party is on Friday', 'Mum’s birthday party'],
  ['Dinner plans for Friday', 'Dinner plans'],
  ['Dinner was lovely on Friday', null],
  ['Mum’s birthday party', null],
  ['Dentist 12 Mar\nVet 3 Apr', null],
  ['Hotel 120\nTrain 45', null],
  ['Hotel check in after 3', 'Hotel'],
])('finds the topic of %j', (typed, title) => expect(topicTitle(typed)).toBe(title));
