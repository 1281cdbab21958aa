/** Lower case, most in the form of one list item. The notation is explained in `wordPattern.ts`. */
export const GROCERIES = `
  milk, eggs, egg, bread, oat milk, coffee, coffee beans, bananas, banana, spinach, olive oil, pasta,
  rice, chicken, chicken thighs, tomatoes, tomato, avocados, avocado, butter, cheese, cheddar, yoghurt,
  yogurt, apples, apple, onions, onion, garlic, lemons, lemon, limes, flour, sugar, salt, pepper,
  dog food, cat food, dishwasher tabs, bin bags, toilet paper, paper towel, sunscreen, nappies, wipes,
  sourdough, feta, mince, salmon, broccoli, carrots, carrot, basil, parmesan, tortillas, hummus,
  sparkling water, water, juice, orange juice, cereal, oats, honey, jam, tea, wine, beer, chips,
  crackers, biscuits, potatoes, potato, lettuce, cucumber, capsicum, mushrooms, bacon, ham, sausages,
  steak, tofu, beans, lentils, soap, shampoo, toothpaste, detergent, washing powder, cream, sour cream,
  ice cream, berries, strawberries, blueberries, grapes, oranges, pears, noodles, stock, coconut milk,
  leek, cabbage, cauliflower, celery, courgette, zucchini, parsnip, beetroot, sweet potato, soy sauce,
  bread rolls, croissants, muffins, nuts, almonds, peanut butter
`;
