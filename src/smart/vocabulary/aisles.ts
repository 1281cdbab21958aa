/** The aisles of a supermarket in order, with their items. */
export const AISLES: readonly (readonly [aisle: string, things: string])[] = [
  [
    'produce',
    `apple, banana, orange, mandarin, lemon, lime, grape, strawberry, strawberries, blueberry,
    blueberries, raspberry, raspberries, berries, pear, peach, plum, mango, kiwi, kiwifruit, pineapple,
    watermelon, rockmelon, melon, avocado, avo, tomato, tomatoes, potato, potatoes, sweet potato, onion,
    garlic, ginger, carrot, celery, lettuce, spinach, rocket, kale, cabbage, broccoli, broccolini,
    cauliflower, zucchini, eggplant, capsicum, pepper, chilli, cucumber, mushroom, corn, beans,
    green beans, peas, pumpkin, herbs, parsley, coriander, basil, mint, salad, spring onion, shallot,
    leek, beetroot, asparagus, fruit, veg, veggies, vegetables`,
  ],
  [
    'bakery',
    `bread, loaf, rolls, bread rolls, buns, hot dog buns, burger buns, wraps, tortillas, bagels,
    croissants, muffins, crumpets, sourdough, baguette, pita, naan, cake`,
  ],
  [
    'meat',
    `chicken, beef, mince, steak, lamb, pork, bacon, ham, sausages, snags, hot dogs, frankfurts, salami,
    turkey, fish, salmon, tuna steak, prawns, seafood, chorizo, meat, deli`,
  ],
  [
    'dairy',
    `milk, cheese, butter, yoghurt, yogurt, cream, sour cream, eggs, egg, feta, parmesan, mozzarella,
    cheddar, custard, margarine, oat milk, almond milk, soy milk, tofu, dip, hummus`,
  ],
  [
    'pantry',
    `rice, pasta, spaghetti, noodles, flour, sugar, salt, oil, olive oil, vinegar, sauce, pasta sauce,
    tomato sauce, soy sauce, stock, tinned tomatoes, tuna, beans, chickpeas, lentils, cereal, weet-bix,
    weetbix, oats, porridge, muesli, honey, jam, peanut butter, vegemite, nutella, spices,
    herbs and spices, curry paste, coconut milk, baking powder, yeast, coffee, tea, mayo, mayonnaise,
    mustard, ketchup, breadcrumbs, soup, gravy`,
  ],
  [
    'snacks',
    `chips, crisps, chocolate, biscuits, cookies, tim tams, lollies, candy, popcorn, nuts, crackers,
    muesli bars, snacks, pretzels`,
  ],
  [
    'drinks',
    `water, sparkling water, juice, soft drink, coke, lemonade, cordial, beer, wine, energy drink,
    kombucha, iced coffee, drinks`,
  ],
  [
    'frozen',
    `ice cream, frozen, frozen peas, frozen chips, ice, pizza, frozen pizza, fish fingers, ice blocks,
    icy poles, gelato`,
  ],
  [
    'household',
    `toilet paper, loo roll, paper towel, tissues, dishwashing liquid, dish soap, dishwasher tablets,
    laundry powder, washing powder, detergent, bin bags, garbage bags, bin liners, cling wrap, foil,
    baking paper, sponges, cleaning spray, bleach, batteries, light bulbs, candles`,
  ],
  [
    'personal',
    `shampoo, conditioner, soap, body wash, toothpaste, toothbrush, deodorant, razors, sunscreen,
    moisturiser, panadol, nurofen, band-aids, bandaids, vitamins, tampons, pads, floss`,
  ],
  ['baby', 'nappies, diapers, wipes, baby wipes, formula, baby food'],
  [
    'pet',
    `dog food, cat food, kitty litter, cat litter, dog treats, pet food, bones, dog biscuits`,
  ],
];

export const SHOPPING_TITLE_RE =
  /\b(?:shop|shopping|groceries|grocery|supermarket|coles|woolies|woolworths|aldi|iga|to\s?buy)\b/i;
