import { expect, it } from 'vitest';
import { emphasize } from './emphasis';

it.each([
  ['Dentist Friday at 3pm', 'Dentist **Friday at 3pm**'],
  ['Meet Tom at 3pm', 'Meet **Tom** at **3pm**'],
  ['Dear Anna, rent is $1,200 and urgent', 'Dear **Anna**, rent is **$1,200** and **urgent**'],
  ['Party at 12 King St. with Mr. Smith', 'Party at **12 King St.** with **Mr. Smith**'],
  ['We saw 3 Lane Cove Road', 'We saw **3 Lane Cove Road**'],
  ['Flight QF12 leaves from Gate B12', 'Flight QF12 leaves from **Gate B12**'],
  ['Ask Ana de Armas. Bob left, then Jo', 'Ask **Ana de Armas**. Bob left, then **Jo**'],
  ['Brunch Sat, we Sat down, on Sun we rest', 'Brunch **Sat**, we Sat down, on **Sun** we rest'],
  ['Yoga 7pm Mon Wed Fri, gym 8-10am', 'Yoga **7pm Mon Wed Fri**, gym **8-10am**'],
  ['Away 12-16 Aug, ask the Louvre', 'Away **12-16 Aug**, ask the **Louvre**'],
  ['*soft* at 3pm, `9am` and a@b.co', '*soft* at **3pm**, `9am` and a@b.co'],
  ['Sure, Let me know by Friday', 'Sure, Let me know by **Friday**'],
  ['Party at 12 King St. Let me know', 'Party at **12 King St.** Let me know'],
  ['Lunch with Anna, Ben and Jo', 'Lunch with **Anna**, **Ben** and **Jo**'],
  [
    'Weekly Report\nAsk Jo at 3pm\nBen Smith: slides',
    'Weekly Report\nAsk **Jo** at **3pm**\nBen Smith: slides',
  ],
  ['Call Tom\nDear Jo', 'Call **Tom**\nDear **Jo**'],
  ['9:00 Museum with Jo', '**9:00** Museum with **Jo**'],
  ['Hola Marta, 2 Bier', 'Hola **Marta**, 2 Bier'],
  ['2*3 at 5pm, code Anna*Friday*24', '2*3 at **5pm**, code Anna*Friday*24'],
  ['Site 4.200 €, print €1.240,50', 'Site **4.200 €**, print **€1.240,50**'],
  ['1.5 h\t2.5\t€65.00\t€162.50', '1.5 h\t2.5\t**€65.00**\t**€162.50**'],
  ['pay $50/month (x==5pm) https://a.org/5pm', 'pay **$50**/month (x==5pm) https://a.org/5pm'],
])('%s', (typed, expected) => {
  expect(emphasize(typed)?.text).toBe(expected);
});

it.each([
  ...[
    'Friday.',
    'Milk, Eggs, Bread',
    'Chapter 1 The river',
    'Anna',
    'CALL MUM NOW',
    'on my iPhone',
    '2 kids, 5 minutes drive',
    'The Secret History',
    'Crime and Punishment',
    'Pancakes (Serves 4)',
    'Read John 3:16 and Psalm 23:4',
    'Guests: Max, Ella and Tom',
    'Mum, Dad and Jo will come',
    'City\tNights\tHotel',
  ],
  // German capitalises every noun.
  'Morgen Milch und Brot kaufen',
  'Anna anrufen, Paket abholen',
  '3 Eier',
  'Milch, Brot, Käse',
])('bolds nothing in %s', (typed) => {
  expect(emphasize(typed)).toBeNull();
});
