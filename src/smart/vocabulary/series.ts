// The notation is explained in `wordPattern.ts`.

/** Single items with 'and' or '&' in their name, which must not be split. */
export const PROTECTED_PHRASES = `
  fish and chips, salt and pepper, mac and cheese, macaroni and cheese, bread and butter,
  peanut butter and jelly, peanut butter and jam, oil and vinegar, cheese and crackers,
  bacon and eggs, ham and cheese, sour cream and onion, salt and vinegar, sweet and sour, fruit and veg,
  fruit and vegetables, milk and cookies, gin and tonic, rum and coke, cookies and cream,
  strawberries and cream, bangers and mash, surf and turf, curry and rice, rice and beans
  rock and roll, black and white, pros and cons, bits and pieces, odds and ends, soap and water,
  nuts and bolts, pen and paper, arts and crafts, hide and seek, dungeons and dragons,
  research and development, q and a
  lord and taylor, marks and spencer, johnson and johnson, procter and gamble, ben and jerry,
  ben and jerry's
`;
