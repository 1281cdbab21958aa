import { describe, expect, it } from 'vitest';
import { setPhoneLocale } from '@/model/text/phoneLocale';
import { type AnalysisOptions, analyzeAll } from './analyzeAll';
import type { ProposalItem, SegmentProposal } from './proposal';

const written = ({ done, label, text, count, amount }: ProposalItem) =>
  [done && '✓', label && `${label} ·`, text, count ?? amount].filter(Boolean).join(' ');

/** 'checklist: milk, eggs', with the line that stays above it in front: 'Buy now: | checklist: …' */
function summary(proposals: readonly SegmentProposal[] | null): string {
  if (!proposals) return 'as typed';
  return proposals
    .flatMap(({ intro, kind, items }) => [
      ...(intro ? [intro] : []),
      ...(kind === 'text' ? [] : [`${kind}: ${items.map(written).join(', ')}`]),
    ])
    .join(' | ');
}

/** In the tables a slash stands for a new line. */
const read = (typed: string, options?: AnalysisOptions) =>
  summary(analyzeAll(typed.replaceAll('/', '\n'), options));

type Cases = readonly (readonly [typed: string, expected: string])[];

const SHOPPING: Cases = [
  ['Buy milk, eggs and bread', 'checklist: milk, eggs, bread'],
  ['shoping: milk, egs, bred', 'shoping: | checklist: milk, egs, bred'],
  ['I need to get milk and eggs', 'I need to get | checklist: milk, eggs'],
  ['We need milk, bread and eggs', 'We need | checklist: milk, bread, eggs'],
  ['Go to the shops and get milk and eggs', 'Go to the shops and get | checklist: milk, eggs'],
  [
    'Pick up 2 pizzas and milk on the way home',
    'Pick up on the way home | checklist: 2 pizzas, milk',
  ],
  ['Bring wine and a salad on Saturday', 'Bring on Saturday | checklist: wine, a salad'],
  ['Big day tomorrow. Buy eggs and milk', 'Big day tomorrow. | checklist: eggs, milk'],
  ['After work buy milk, eggs and bread', 'After work | checklist: milk, eggs, bread'],
  [
    'Shopping: fish and chips, 1,200 nails & tape',
    'Shopping: | checklist: fish and chips, 1,200 nails, tape',
  ],
  ['Packing - passport, charger, sunscreen', 'Packing: | checklist: passport, charger, sunscreen'],
  ['Pack: bread, milk, wine ;)', 'Pack: | checklist: bread, milk, wine ;)'],
  ['Buy cheese (brie and feta) and wine', 'checklist: cheese (brie and feta), wine'],
  ['Get 2" screws, 3" hinges, "Salt and Heat"', 'checklist: 2" screws, 3" hinges, "Salt and Heat"'],
  ['Groceries/- milk/- eggs', 'Groceries | checklist: milk, eggs'],
  ['Groceries:/- milk/- eggs', 'Groceries: | bullets: milk, eggs'],
  ['Tesco/eggs/milk', 'Tesco | checklist: eggs, milk'],
  ['Bread/- milk/Shopping: eggs, ham', 'bullets: Bread, milk | Shopping: | checklist: eggs, ham'],
  ['milk/eggs/bread', 'checklist: milk, eggs, bread'],
  ['Milk, eggs, bread', 'checklist: Milk, eggs, bread'],
  ['Zoo//lions/tigers/bears', 'Zoo | checklist: lions, tigers, bears'],
  ['Pancakes/200g flour/2 eggs/300ml milk', 'Pancakes | checklist: 200g flour, 2 eggs, 300ml milk'],
  [
    'Banana bread/Serves 4/3 bananas/250g flour',
    'Banana bread\nServes 4 | checklist: 3 bananas, 250g flour',
  ],
  ['Einkaufen/Milch/Brot', 'Einkaufen | checklist: Milch, Brot'],
  ['Lista de la compra/leche/pan', 'Lista de la compra | checklist: leche, pan'],
  ['À faire/payer le loyer/appeler maman', 'À faire | checklist: payer le loyer, appeler maman'],
  ['[ ] milk/[x] eggs', 'checklist: milk, ✓ eggs'],
  ['☑ milk/❌ eggs', 'checklist: ✓ milk, eggs'],
  ['☑\uFE0E milk/☐ eggs', 'checklist: ✓ milk, eggs'],
  ['Shop/[x] milk/bread/eggs', 'Shop | checklist: ✓ milk, bread, eggs'],
  ['- [x] milk/- eggs', 'checklist: ✓ milk, eggs'],
  ['milk/- bread/- call bank', 'bullets: milk, bread, call bank'],
  ['牛乳/卵/パン', 'checklist: 牛乳, 卵, パン'],
  ['🥛 milk/🍞 bread/🥚 eggs', 'checklist: 🥛 milk, 🍞 bread, 🥚 eggs'],
  ['Birthday card for Jo/stamps/milk', 'checklist: Birthday card for Jo, stamps, milk'],
  ['Party bags/balloons/cake', 'checklist: Party bags, balloons, cake'],
  ['dentist appointment/uniform/bins', 'checklist: dentist appointment, uniform, bins'],
  ['Party food/crisps/cake', 'Party food | checklist: crisps, cake'],
  ['Trip to York/tent/stove', 'Trip to York | checklist: tent, stove'],
  ['Cutting list Keller/top 2400/side 720', 'Cutting list Keller | checklist: top 2400, side 720'],
  ['tent/stove + gas/marshmallows!!', 'checklist: tent, stove + gas, marshmallows!!'],
  ['eggs | milk | bread', 'checklist: eggs, milk, bread'],
];

const TASKS: Cases = [
  // A verb only applies to the whole list if no other item has its own.
  [
    'Buy bread, post the parcel and call the vet',
    'checklist: Buy bread, post the parcel, call the vet',
  ],
  [
    'Buy milk, a phone charger and watch batteries',
    'checklist: milk, a phone charger, watch batteries',
  ],
  ['Pack lunch, sign form, charge iPad', 'checklist: Pack lunch, sign form, charge iPad'],
  ['Call mum/dentist at 4:30 pm/buy stamps', 'checklist: Call mum, dentist at 4:30 pm, buy stamps'],
  [
    'cardiologist 10:30 Hill Street/buy stamps',
    'checklist: cardiologist 10:30 Hill Street, buy stamps',
  ],
  [
    'Call my sister, pay our rent and book flights',
    'checklist: Call my sister, pay our rent, book flights',
  ],
  [
    'Call Dr. Smith, email the school, renew rego',
    'checklist: Call Dr. Smith, email the school, renew rego',
  ],
  [
    'I’ve got to call the bank, pay rent and book flights',
    'I’ve got to | checklist: call the bank, pay rent, book flights',
  ],
  [
    'Remember to call the bank and pay the rent',
    'Remember to | checklist: call the bank, pay the rent',
  ],
  [
    'Go to the hardware store and return the drill, buy screws and grab a tarp',
    'Go to the hardware store and | checklist: return the drill, buy screws, grab a tarp',
  ],
  [
    'Go to the bank then the post office then home',
    'Go to | checklist: the bank, the post office, home',
  ],
  [
    'Action items/- Anna: send slides/- Ben: book room',
    'Action items | checklist: Anna: send slides, Ben: book room',
  ],
  [
    'Call the landlord about the broken heating/Email Tom re: parking/Mow lawn!',
    'checklist: Call the landlord about the broken heating, Email Tom re: parking, Mow lawn!',
  ],
  [
    '3pm call the bank/9am pick up the parcel',
    'checklist: 3pm call the bank, 9am pick up the parcel',
  ],
  [
    'Errands/3pm call the bank/9am pick up the parcel',
    'Errands | checklist: 3pm call the bank, 9am pick up the parcel',
  ],
  ['Meds 8am, 2pm and 8pm', 'checklist: Meds 8am, 2pm, 8pm'],
  [
    'Ward round/Bed 3 insulin/Bed 5 bloods/Bed 8 discharge',
    'Ward round | checklist: Bed 3 insulin, Bed 5 bloods, Bed 8 discharge',
  ],
  [
    'Questions/why does it hurt?/Is the dose right?',
    'Questions | checklist: why does it hurt?, Is the dose right?',
  ],
];

/** Only items with a checkbox have reminders. */
const APPOINTMENTS: Cases = [
  [
    'ring Jo 3pm/parents evening tomorrow 6pm',
    'checklist: ring Jo 3pm, parents evening tomorrow 6pm',
  ],
  ['quarter to nine bus/pack lunch', 'checklist: quarter to nine bus, pack lunch'],
  ['10am dentist/2pm vet friday', 'checklist: 10am dentist, 2pm vet friday'],
  [
    'Maya recorder lesson tomorrow 5pm/buy stamps/ring Jo 3pm',
    'checklist: Maya recorder lesson tomorrow 5pm, buy stamps, ring Jo 3pm',
  ],
  ['Call the bank at 3pm/Buy bread', 'checklist: Call the bank at 3pm, Buy bread'],
  [
    'every Friday send hours to Westgate/dentist tomorrow 14:15/rent due 1 April/call mum at 3',
    'checklist: every Friday send hours to Westgate, dentist tomorrow 14:15, rent due 1 April, call mum at 3',
  ],
  [
    'Pack bags 8:00/Taxi 9:15/Call Ana 20:00',
    'checklist: Pack bags 8:00, Taxi 9:15, Call Ana 20:00',
  ],
  ['[x] pills 8am/[ ] pills 8pm', 'checklist: ✓ pills 8am, pills 8pm'],
  ['Today:/- pills 9pm/- bins 10pm', 'Today: | bullets: pills 9pm, bins 10pm'],
  ['Fri 10 July/0640 fly/1500 villa', 'Fri 10 July | checklist: 0640 fly, 1500 villa'],
  ['Fri/Sat/Sun', 'checklist: Fri, Sat, Sun'],
  ['Fri 15 Jan/GP 9am/ring school', 'Fri 15 Jan | checklist: GP 9am, ring school'],
  ['York trip 15 Jan/train 9am/pack lunch', 'York trip 15 Jan | checklist: train 9am, pack lunch'],
  ['Haircut Saturday/bins/milk', 'checklist: Haircut Saturday, bins, milk'],
  [
    'Dentist Thurs 9.40/Hair Fri 2/Nails Sat 11.15',
    'checklist: Dentist Thurs 9.40, Hair Fri 2, Nails Sat 11.15',
  ],
  [
    '14 June 14:00 review/16 June 9:30 Osaka/freeze',
    'checklist: 14 June 14:00 review, 16 June 9:30 Osaka, freeze',
  ],
  [
    'Chemo/Tue 22 June 9.30/Tue 6 July 9.30',
    'Chemo | checklist: Tue 22 June 9.30, Tue 6 July 9.30',
  ],
  ['Mon - sheets/Tue - towels/Fri - hoover', 'checklist: Mon - sheets, Tue - towels, Fri - hoover'],
  ['Camp 25-27 June/torch/mess tin', 'checklist: Camp 25-27 June, torch, mess tin'],
  ['Roses are red/Call me at 3pm', 'as typed'],
  ['Hi Sam/Dinner Friday 7pm/Bring Jo 8pm', 'as typed'],
  [
    'Sat 19 June/GP 9:15 2nd floor/ring 3 schools',
    'Sat 19 June | checklist: GP 9:15 2nd floor, ring 3 schools',
  ],
  ['Fri 10am notes/Nice office/One asleep/They ring by 5pm', 'as typed'],
  ['remind me to call mum at 8pm', 'checklist: remind me to call mum at 8pm'],
  [
    'remind me to put the bins out tonight at 9/Tap is leaking - ring a good plumber',
    'checklist: remind me to put the bins out tonight at 9, Tap is leaking - ring a good plumber',
  ],
  ['Remind me why we open at 8am?', 'as typed'],
  ['Dont forget to post it Fri 5pm!!', 'checklist: Dont forget to post it Fri 5pm!!'],
  ['Don’t forget how late it was at 8pm', 'as typed'],
  ['Need to get ready for Saturday, so much to do.', 'as typed'],
  ['Cried all day/Remember to call Jo at 8pm', 'as typed'],
  ['Saw Jo Monday 3pm/Rang her Tuesday 4pm', 'as typed'],
  ['Lunch 1pm/film tonight 8pm', 'timeline: 1:00 PM · Lunch, 8:00 PM · film tonight'],
];

const PLANS: Cases = [
  [
    '9am gym/11am dentist/3pm pick up kids',
    'timeline: 9:00 AM · gym, 11:00 AM · dentist, 3:00 PM · pick up kids',
  ],
  [
    'Gym at 6am, work at 9am and dinner at 7pm',
    'timeline: 6:00 AM · Gym, 9:00 AM · work, 7:00 PM · dinner',
  ],
  [
    '9am gym, 11am coffee and cake, 1pm lunch',
    'timeline: 9:00 AM · gym, 11:00 AM · coffee and cake, 1:00 PM · lunch',
  ],
  ['Dinner at 19:30 and drinks at 21:00', 'timeline: 19:30 · Dinner, 21:00 · drinks'],
  [
    'Lunch at 12, coffee at 3, dinner at 7',
    'timeline: 12:00 PM · Lunch, 3:00 PM · coffee, 7:00 PM · dinner',
  ],
  [
    '6pm drinks/7 dinner/9pm dancing',
    'timeline: 6:00 PM · drinks, 7:00 PM · dinner, 9:00 PM · dancing',
  ],
  [
    '7.30 breakfast/8.15 school/3.15pm pick up/5pm swimming',
    'timeline: 7:30 · breakfast, 8:15 · school, 3:15 PM · pick up, 5:00 PM · swimming',
  ],
  [
    '4pm load in/5.15 soundcheck/7 doors/9pm us',
    'timeline: 4:00 PM · load in, 5:15 · soundcheck, 7:00 PM · doors, 9:00 PM · us',
  ],
  [
    '8.30 Mr Patel knee/9.15 Sandra/10 new patient/11.30 home visit/1 lunch/2 team meeting',
    'timeline: 8:30 · Mr Patel knee, 9:15 · Sandra, 10:00 · new patient, 11:30 · home visit, 1:00 · lunch, 2:00 · team meeting',
  ],
  [
    '2 arrive/2.15 pass the parcel/3.40 cake/4 home',
    'timeline: 2:00 · arrive, 2:15 · pass the parcel, 3:40 · cake, 4:00 · home',
  ],
  [
    'Party/2 arrive/2.15 pass the parcel/3.40 cake/4 home',
    'Party | timeline: 2:00 · arrive, 2:15 · pass the parcel, 3:40 · cake, 4:00 · home',
  ],
  ['6.45 up/7.15 shower/8.00 leave', 'timeline: 6:45 · up, 7:15 · shower, 8:00 · leave'],
  [
    '7.30 gym/9 work/12.30 lunch/6.15 pick up Mia',
    'timeline: 7:30 · gym, 9:00 · work, 12:30 · lunch, 6:15 · pick up Mia',
  ],
  [
    'Mon/8 clinic/12.30 lunch talk/3.15 school visit/6 yoga',
    'Mon | checklist: 8 clinic, 12.30 lunch talk, 3.15 school visit, 6 yoga',
  ],
  ['Mon 7.30/Tue 8.00/Wed 6.45', 'timeline: Mon · 7.30, Tue · 8.00, Wed · 6.45'],
  ['Sunday/8.00 Communion/12.15 Baptism', 'Sunday | timeline: 8:00 · Communion, 12:15 · Baptism'],
  [
    'Fri shopping/4.50 soup/3.20 cake/2.10 tea',
    'Fri shopping | checklist: 4.50 soup, 3.20 cake, 2.10 tea',
  ],
  [
    '9am yoga (hips, back), 11am coffee',
    'timeline: 9:00 AM · yoga (hips, back), 11:00 AM · coffee',
  ],
  [
    'Friday night/7pm drinks/9pm dinner',
    'Friday night | timeline: 7:00 PM · drinks, 9:00 PM · dinner',
  ],
  [
    'My day/9-10am Write report/noon Call Sam',
    'My day | timeline: 9:00-10:00 AM · Write report, noon · Call Sam',
  ],
  [
    'Party//18:00 Doors/18:30 Welcome drink/19:15 Dinner//Bring the red folder//Ask Tom',
    'Party | timeline: 18:00 · Doors, 18:30 · Welcome drink, 19:15 · Dinner | Bring the red folder\n\nAsk Tom',
  ],
  [
    '3pm call the bank/9am pick up the parcel//Bring the folder',
    'checklist: 3pm call the bank, 9am pick up the parcel, Bring the folder',
  ],
  ['09:15 flight, lands 11:20/12:00 train', 'timeline: 09:15 · flight, lands 11:20, 12:00 · train'],
  ['Monday 9-5/Tuesday 9-5/Mon 3 - off', 'timeline: Monday · 9-5, Tuesday · 9-5, Mon 3 · off'],
  ['9am gym/12 noon lunch/3pm vet', 'timeline: 9:00 AM · gym, 12 noon · lunch, 3:00 PM · vet'],
  ['Gym 9am/Lunch 12 noon/Vet 3pm', 'timeline: 9:00 AM · Gym, 12 noon · Lunch, 3:00 PM · Vet'],
  ['Weds: lab/Thurs: lecture/Fri: exam', 'timeline: Weds · lab, Thurs · lecture, Fri · exam'],
  ['Mon - gym/Tue - yoga/Wed - rest', 'timeline: Mon · gym, Tue · yoga, Wed · rest'],
  ['Lunch 1pm/doctor sat 11am', 'checklist: Lunch 1pm, doctor sat 11am'],
  [
    'Hours/Mon-Fri 9-5/Sat 10-4/Sun closed',
    'Hours | timeline: Mon-Fri · 9-5, Sat · 10-4, Sun · closed',
  ],
  ['Mon tacos/Tue pasta/Wed off', 'timeline: Mon · tacos, Tue · pasta, Wed · off'],
  ['Hours/Mon 8/Tue 7.5/Wed 9', 'Hours | timeline: Mon · 8, Tue · 7.5, Wed · 9'],
  [
    'Thu 8:00 load van/9:30 yard/12:00 lunch',
    'Thu | timeline: 8:00 · load van, 9:30 · yard, 12:00 · lunch',
  ],
  [
    'Fri 14:00 set up/18:00 dinner/Sat 9:00 doors/17:00 close',
    'Fri | timeline: 14:00 · set up, 18:00 · dinner | Sat | timeline: 9:00 · doors, 17:00 · close',
  ],
  ['Thu 14:00 dentist/16:00 vet', 'checklist: Thu 14:00 dentist, 16:00 vet'],
  ['Mon 5.2 km/Wed 7.0 km/Fri 10 km', 'timeline: Mon · 5.2 km, Wed · 7.0 km, Fri · 10 km'],
  ['Mon 3 km/Wed 5 km/Fri 7 km', 'timeline: Mon · 3 km, Wed · 5 km, Fri · 7 km'],
  [
    'Mon 5 miles/Wed 8 miles/Sat 14 miles',
    'timeline: Mon · 5 miles, Wed · 8 miles, Sat · 14 miles',
  ],
  ['Mon 3 hrs/Tue 5 hrs', 'timeline: Mon · 3 hrs, Tue · 5 hrs'],
  ['Sat 30 off/Sun 31 early/Mon 1 late', 'timeline: Sat 30 · off, Sun 31 · early, Mon 1 · late'],
  ['Fri 3 May flight/Sat 4 May Rome', 'timeline: Fri 3 May · flight, Sat 4 May · Rome'],
  [
    '00:00 Intro/01:30 Verse/03:45 Chorus',
    'timeline: 00:00 · Intro, 01:30 · Verse, 03:45 · Chorus',
  ],
  [
    '13:00 Ceremony/14:30-16:00 Drinks/00:30 Taxi',
    'timeline: 13:00 · Ceremony, 14:30-16:00 · Drinks, 00:30 · Taxi',
  ],
  ['9:00 - standup/10:00 - review', 'timeline: 9:00 · standup, 10:00 · review'],
  ['7.15 - left home/8.05 - arrived at work', 'log: 7:15 · left home, 8:05 · arrived at work'],
  ['9:30 · coffee/10:00 · standup', 'log: 9:30 · coffee, 10:00 · standup'],
  ['6:10 fed left/7:40 nap/9:05 woke', 'log: 6:10 · fed left, 7:40 · nap, 9:05 · woke'],
  ['Fever/8am: 38.5/noon 39,1 °C', 'Fever | log: 8:00 AM · 38.5, noon · 39,1 °C'],
  ['Sleep log/7:15 up/9:00 nap', 'Sleep log | log: 7:15 · up, 9:00 · nap'],
  ['10:00 120ml/13:00 90ml', 'log: 10:00 · 120ml, 13:00 · 90ml'],
  ['9:00 2 eggs/10:00 1.5 hours of maths', 'timeline: 9:00 · 2 eggs, 10:00 · 1.5 hours of maths'],
  // An earlier pass had made the times bold.
  [
    '**9am** gym/**11am** dentist with **Tom**',
    'timeline: 9:00 AM · gym, 11:00 AM · dentist with **Tom**',
  ],
];

const FIGURES: Cases = [
  ['Petrol 45/Groceries 120.50/Parking 12', 'sum: Petrol 45, Groceries 120.50, Parking 12'],
  [
    'taxi Fri 12.00/lunch Sat 9.45/wine Sun 18.30',
    'sum: taxi Fri 12.00, lunch Sat 9.45, wine Sun 18.30',
  ],
  ['- Rent 850/- Power 64.20/- Food 200', 'sum: Rent 850, Power 64.20, Food 200'],
  ['Bills/Rent 850/Power 64.20/Total:', 'Bills | sum: Rent 850, Power 64.20'],
  ['Tom 20/Anna 15/total = ?', 'sum: Tom 20, Anna 15'],
  ['Coffee £3/Cake £4/Lunch £7', 'sum: Coffee £3, Cake £4, Lunch £7'],
  ['Lunch $45/Sales tax $3.60/Tip $9', 'sum: Lunch $45, Sales tax $3.60, Tip $9'],
  ['coat 35/boots 60/=', 'sum: coat 35, boots 60'],
  ['Rent $1200/Power $85/Internet $60/Total $1345', 'sum: Rent $1200, Power $85, Internet $60'],
  ['$12 - lunch/$30 - petrol/$8 - parking', 'sum: lunch $12, petrol $30, parking $8'],
  ['Rent **€1,200**/Power **€85**/Phone **€30**', 'sum: Rent €1,200, Power €85, Phone €30'],
  ['My budget/Rent 1200/Food 400/Fun 150', 'My budget | sum: Rent 1200, Food 400, Fun 150'],
  ['hostal 32€/cena 14,50 €/metro 3€', 'sum: hostal 32€, cena 14,50 €, metro 3€'],
  ['Split dinner/Anna 24/Ben 31.50/Me 28', 'Split dinner | sum: Anna 24, Ben 31.50, Me 28'],
  ['Rome day 1/bus 2,80/gelato 6,40/taxi 12', 'Rome day 1 | sum: bus 2,80, gelato 6,40, taxi 12'],
  ['Income 3200/Rent -1200/Food -450', 'sum: Income 3200, Rent -1200, Food -450'],
  ['Refunds/Shoes -20/Shirt -35/Hat -12', 'Refunds | sum: Shoes -20, Shirt -35, Hat -12'],
  ['Refunds/-20/-35', 'Refunds | checklist: -20, -35'],
  ['Moving/Box 3/Lamp 1/Chair x2', 'Moving | tally: Box 3, Lamp 1, Chair 2'],
  ['Score/Anna 12/Ben 9', 'Score | tally: Anna 12, Ben 9'],
  ['Quotes/Kitchen $900/Roof $700/Floor $300', 'Quotes | sum: Kitchen $900, Roof $700, Floor $300'],
  [
    'Presupuesto/Alquiler 900/Comida 300/Luz 60',
    'Presupuesto | sum: Alquiler 900, Comida 300, Luz 60',
  ],
  ['Points: red 3, blue 5', 'Points: | tally: red 3, blue 5'],
  ['I’ve had 3 coffees today', 'tally: coffees 3'],
  ['Coffees I drank today: 3', 'tally: Coffees 3'],
  ['Costs/petrol 42.50 Priya/food 67.80 me/pub 88.20 Dan', 'as typed'],
];

const OTHER_LISTS: Cases = [
  ['German/Hund - dog/Katze - cat', 'German | bullets: Hund - dog, Katze - cat'],
  ['Mon: bins/Tue: vacuum/Wed: laundry', 'checklist: Mon: bins, Tue: vacuum, Wed: laundry'],
  ['Top films 1. Alien 2. Heat', 'Top films | numbered: Alien, Heat'],
  ['Day 1. arrive Day 2. explore Day 3. fly home', 'numbered: arrive, explore, fly home'],
  ['Step 1: mix/Step 2: bake/Step 3: cool', 'numbered: mix, bake, cool'],
  [
    'First add 1.5 cups of flour. Then mix. Bake it.',
    'numbered: First add 1.5 cups of flour., Then mix., Bake it.',
  ],
  [
    'Preheat the oven/Next, mix the flour/Next add the eggs',
    'numbered: Preheat the oven, Next, mix the flour, Next add the eggs',
  ],
  [
    'First of all mix the flour, then add eggs, then bake',
    'numbered: mix the flour, add eggs, bake',
  ],
  ['Walked 8,432 steps/Water x6/No wine!', 'checklist: Walked 8,432 steps, Water x6, No wine!'],
  ['Agenda/10.00 welcome/10.30 budget', 'Agenda | bullets: 10.00 welcome, 10.30 budget'],
  ['Gift ideas/candle/scarf', 'Gift ideas | bullets: candle, scarf'],
  ['gym/laundry/call mum', 'checklist: gym, laundry, call mum'],
  ['work emails/need to get gas/bins', 'checklist: work emails, need to get gas, bins'],
  ['need to get gas/weekly shop/bins', 'checklist: need to get gas, weekly shop, bins'],
  ['do homework/library books/bins', 'checklist: do homework, library books, bins'],
  ['Do tomorrow/homework/bins', 'Do tomorrow | checklist: homework, bins'],
  ['Weekly shop/Milk/Eggs', 'Weekly shop | checklist: Milk, Eggs'],
  ['Chemist/Bank/Post office', 'checklist: Chemist, Bank, Post office'],
  ['Gym/squats/rows', 'Gym | checklist: squats, rows'],
  ['Gym/Squats/Rows', 'Gym | checklist: Squats, Rows'],
  ['First aid kit/Plasters/Gloves', 'First aid kit | checklist: Plasters, Gloves'],
  ['PE kit/Lunch money/Coat', 'checklist: PE kit, Lunch money, Coat'],
  ['Wedding day/rings/vows', 'Wedding day | checklist: rings, vows'],
  ['Gym/Laundry/Milk', 'checklist: Gym, Laundry, Milk'],
  ['Dinner/Chicken/Rice', 'Dinner | checklist: Chicken, Rice'],
  ['Bread 1.30/Milk 1.15/Cheese 3.45', 'sum: Bread 1.30, Milk 1.15, Cheese 3.45'],
  ['Dinner 7:30pm/cake/candles', 'checklist: Dinner 7:30pm, cake, candles'],
  ['Leave 6.15am!!/passport/charger', 'checklist: Leave 6.15am!!, passport, charger'],
  ['Tomorrow!/call bank 10am/passport', 'Tomorrow! | checklist: call bank 10am, passport'],
  ['by friday 🎉/call bank/passport', 'by friday 🎉 | checklist: call bank, passport'],
  ['For Friday/call bank 10am/passport', 'For Friday | checklist: call bank 10am, passport'],
  ['saw/hammer/tape', 'checklist: saw, hammer, tape'],
  ['Things that help:/music/no phone', 'Things that help: | bullets: music, no phone'],
  ['Change address:/bank/doctor', 'Change address: | checklist: bank, doctor'],
  [
    'Today: painted the fence, mowed the lawn',
    'Today: | bullets: painted the fence, mowed the lawn',
  ],
  ['Need: baked beans, dried figs', 'Need: | checklist: baked beans, dried figs'],
  [
    'Packing/Clothes:/- shirts/- socks/Tech:/- charger',
    'Packing | Clothes: | checklist: shirts, socks | Tech: | checklist: charger',
  ],
  [
    'Groceries/- milk/- eggs//Hardware/- screws/- glue',
    'Groceries | checklist: milk, eggs | Hardware | checklist: screws, glue',
  ],
  ['Ella/- reader/- shoes/Max/- hat', 'Ella | bullets: reader, shoes | Max | bullets: hat'],
  [
    'Carbonara/Ingredients/200g pasta/2 eggs/Method/Boil the pasta/Mix',
    'Carbonara | Ingredients | checklist: 200g pasta, 2 eggs | Method | numbered: Boil the pasta, Mix',
  ],
  ['Saturday/market/Sunday/sleep', 'Saturday | checklist: market | Sunday | checklist: sleep'],
  ['Day 1/pack/fly/Day 2/beach', 'Day 1 | checklist: pack, fly | Day 2 | checklist: beach'],
  ['Monday/swam/Tuesday/ran', 'Monday | bullets: swam | Tuesday | bullets: ran'],
  [
    'Aldi//bread/ham//Boots//plasters/soap',
    'Aldi | checklist: bread, ham | Boots | checklist: plasters, soap',
  ],
  [
    'Camping//Gear/tent/stove//Groceries/bread/milk',
    'Camping | Gear | checklist: tent, stove | Groceries | checklist: bread, milk',
  ],
  [
    'Lasagne Monday/Curry Tuesday/Pizza Friday',
    'checklist: Lasagne Monday, Curry Tuesday, Pizza Friday',
  ],
  ['alarm 5:30/bus at 6/interview at 9', 'checklist: alarm 5:30, bus at 6, interview at 9'],
  ['Friday/dentist 9/gym 12/call Ana 3', 'Friday | checklist: dentist 9, gym 12, call Ana 3'],
  ['Match Sat/meet 9:15/kick off 10:30', 'Match Sat | checklist: meet 9:15, kick off 10:30'],
  ['wake up at 4/taxi at 5/flight 7:15', 'checklist: wake up at 4, taxi at 5, flight 7:15'],
  [
    'Funeral Tuesday/car 10:15/church 11:00',
    'Funeral Tuesday | checklist: car 10:15, church 11:00',
  ],
  ['Dentist Friday/gym 18:00/call Jo 19:00', 'checklist: Dentist Friday, gym 18:00, call Jo 19:00'],
  [
    'Things to fix in the new house/gutter/back door',
    'Things to fix in the new house | checklist: gutter, back door',
  ],
  [
    'Soup//1 leek/2 carrots//Boil them/Season',
    'Soup | checklist: 1 leek, 2 carrots, Boil them, Season',
  ],
  ['bread//milk/eggs//soap/tea', 'checklist: bread, milk, eggs, soap, tea'],
  [
    'Monday/gym/laundry//Tuesday/vet',
    'Monday | checklist: gym, laundry | Tuesday | checklist: vet',
  ],
];

const DAYS: Cases = [
  ['Sat: football 9am, lunch 1pm', 'Sat: | timeline: 9:00 AM · football, 1:00 PM · lunch'],
  [
    'Plan for Saturday: 9am market, 2pm museum',
    'Plan for Saturday: | timeline: 9:00 AM · market, 2:00 PM · museum',
  ],
  [
    'Monday:/9am gym/10am shop/Tuesday:/9am swim',
    'Monday: | timeline: 9:00 AM · gym, 10:00 AM · shop | Tuesday: | timeline: 9:00 AM · swim',
  ],
  [
    'Saturday/9.00 market/1.00 lunch/Sunday/10.00 church',
    'Saturday | timeline: 9:00 · market, 1:00 · lunch | Sunday | timeline: 10:00 · church',
  ],
  [
    'Sat 4 May/9:00 Louvre/13:00: lunch//Sun 5 May/10:00 train',
    'Sat 4 May | timeline: 9:00 · Louvre, 13:00 · lunch | Sun 5 May | timeline: 10:00 · train',
  ],
  [
    'Montag/8:00 Yoga/12:00 Essen/Dienstag/9:00 Zahnarzt',
    'Montag | timeline: 8:00 · Yoga, 12:00 · Essen | Dienstag | timeline: 9:00 · Zahnarzt',
  ],
  [
    'Rome/Day 1/9am Forum/Day 2/10am Vatican',
    'Rome | Day 1 | timeline: 9:00 AM · Forum | Day 2 | timeline: 10:00 AM · Vatican',
  ],
];

describe('analyzeAll', () => {
  it.each([...SHOPPING, ...TASKS, ...APPOINTMENTS, ...PLANS, ...FIGURES, ...OTHER_LISTS, ...DAYS])(
    '%s',
    (typed, expected) => {
      expect(read(typed)).toBe(expected);
    },
  );

  describe('leaves as typed', () => {
    it.each([
      'City\tNights\tHotel/Ghent\t2\tYalo/Bruges\t1\tDukes',
      'Hotels/City\tNights/Ghent\t2/Bruges\t1',
      'Groceries/Item\tQty/Tea\t2/Milk\t1',
      'Task\tWho/Call the bank\tAna/Buy milk\tBen',
      'Item | Size/Tent | small/Stove | large',
      '| City | Nights |/|---|---|/| Ghent | 2 |',
      // Prose, letters and chats
      'Had a lovely day with Tom and Ella. We swam, ate ice cream and came home late.',
      'Today I went to the market, bought apples and met Sarah.',
      'Dear Sam/Happy birthday/Love Grandma',
      'Hi Tom/See you at the station/Anna',
      'Tom: ok, cool',
      '[04.01.2027, 09:12] Mum: can you get milk/[04.01.2027, 09:13] Me: yes',
      '"Two things are infinite: the universe and human stupidity"',
      'woke early/swam/felt like a person again',
      'he said hi today/like actually hi/im dying',
      'felt low/went for a walk/better now',
      'Today was good/sun/ice cream/no emails',
      'The boys were good today/even ate their peas',
      'Booked the hotel/2 nights/breakfast included',
      'great night/danced till 2/home by taxi',
      'Baby kicked!!/first time/cried',
      'Opened 7.02pm/14 members/Closed 8.15pm',
      'Get ready for work',
      'Call now, pay later',
      'I need you, babe',
      'The plan is to leave at 9am, arrive by noon and eat at 1pm',
      'First the car broke down, then the phone died, then the oven caught fire',
      'Morning:/I woke up late./It rained.',
      'Trip: it was lovely, we swam and ate',
      'Ana said: buy less, sleep more',
      'Ring the school re: Sam’s trip, the form',
      'We need milk and Tom needs a haircut',
      'Get Tom to call the bank and Ella to walk the dog',
      'Assembly 9.00/Break 10.30/Lunch 12.15',
      'Early start tmrw/Up 5.30/Taxi 6/Flight 8.45',
      'Fri flight out 22.15/Arrive Sat 11.40/Hotel checkin 3',
      'Hair 8.00/Make up 9.30/Car 12.15/Church 1.00',
      'Bella spay 9/Max dental 10.30/Coco x-ray 12/Rabbit nails 2.15',
      'School 8.50/Dentist 2.40/Judo 5',
      '2.50 taxi/3.20 lunch/4.50 parking',
      '1.20 km run/2.50 km bike/3.15 km swim',
      '2.50 latte/3.20 mocha/3.50 flat white',
      '2.50 plasters/4.20 shampoo/3.10 soap',
      'Bus 9.12 or 9.42/Train 10.20/Arrive 11.55',
      'Jo owes 12.30 for Friday/Sam owes 8.00 for Friday',
      'The match starts at 3pm and ends at 5pm',
      'Train leaves at 9:12, arrives at 11:40',
      'took 2 paracetamol at 8am and 1 ibuprofen at noon',
      // Poems
      'Chorus/oh oh oh/take me home',
      'Am F C G/Am F C G/Dm7 E Am',
      'oh baby/oh baby/don’t go',
      'buy me a river/call me at midnight/leave me outside',
      'Knock knock/Who’s there?/Boo',
      'Lyrics idea/left my heart in the car park/yours on the bus',
      'Two paths in the snow/one of them yours/one of them gone',
      'Roses are red/Violets are blue/Sugar is sweet/And so are you',
      'An old silent pond/A frog jumps into the pond/Splash! Silence again',
      'Night/The sun goes down/A bird sings in the dark/Stars',
      'old pond/a frog leaps in/water’s sound',
      'The moon/over the car park/not even trying',
      // Addresses
      '12 main st, bread and milk',
      'Anna Schmidt/Hauptweg 12/10115 Berlin',
      'Flat 4/Rose Court/London SW4 7AB',
      // Code and links
      'const a = 1/const b = 2/return a + b',
      'npm install/npm run build/git push',
      'Buy milk, eggs and `code`',
      'Write to anna@example.org, ben@example.org and Tom',
      // Minutes of a meeting
      'Team meeting 9.3./Anna: budget ok/Next steps/- Ben sends slides/next meeting 16.3.',
      'Sync/Ben is looking into it/Next steps/Ben: write it up/Next meeting Tuesday',
      // Readings with a word between them
      '8:00 38.5/12:00 39.1/Ibuprofen 5 ml/16:00 38.2',
      '8am 38.5/noon 39.1/Ibuprofen/4pm 38.2',
      'BP 128/82/weight 71.4/slept 6h',
      // Facts that belong together
      'Gate code 4471/alarm 9920/wifi sunny-days',
      'Party: Saturday 7pm, Anna’s place',
      'Booking ref: X7GK2P/check in from 3pm',
      'Need to buy: candles, balloons, cake/Send invites',
      'Paint: Dulux White/Sofa 210 x 90/Rug 160 x 230',
      'Trip: 12–15 March, Rome',
      'Wifi: guest, pass: 1234',
      'Password hint: dog + year',
      'hello = hola/beer = cerveza/water = agua',
      'Booking ref X7KP2Q/check in from 3pm/host Ana +351 912 345 678',
      'Dinner: tacos/Dessert: ice cream/Drinks: margaritas',
      'Birthdays/Mum 4 March/Jo 17 May/Theo 2 Nov',
      'fed 2:10am, 5:30am, 8am',
      'Dentist 12 Mar/Vet 3 Apr/Haircut 9 May',
      'Dentist **12 Mar**/Vet **3 Apr**/Haircut **9 May**',
      'Room 12/Gate 4/Seat 9',
      'Lockers/Sam 098/Ava 412',
      'Safe/R 32/L 15/R 7',
      'Extensions/Priya 204/Raj 219',
      'Man Utd 2-1 Liverpool/Arsenal 3-0 Spurs/Leeds 1-1 Everton',
      'Score 21:19, 19:21, 15:13',
      'Bus 7:12, 7:32, 7:52',
      'Raj 10am/Meera 11.30/Tom 2/Lunch 12.45',
      'Rent **01/02/27**/Gas **05/02/27**/Phone **07/02/27**',
      'Breakfast - 8:00/Lunch - 13:00/Dinner - 19:00',
      'Dentist 020 7946 0958/Doctor 01423 555111/Vet 555-1234',
      '1:45/1:43/1:41',
      'Sofa 2.10m/Wall 3.45m/Gap 1.35m',
      'Flights 2024/Hotel 2025/Car 2026',
      'Rent $1200/Power $85/Internet $60/Total $1300',
      'Rent 1200/Total',
      // Their sum would be wrong
      'sales £320/costs £125/profit £195',
      'Tiles £143.50/VAT £28.70/To pay £172.20',
      'Jo owes me 12.50/I owe Meg £8/Tia owes me £3',
      'Budget/Income: 3200/Rent: 1200/Food: 450/Left: 1550',
      'labour 3 days @ 450/materials 612.40/skip 220',
      // Numbers of their own, which a list would count anew
      '3. Bronze/2. Silver/1. Gold',
      '12. März Zahnarzt/15. März Friseur',
      '-5/-6',
    ])('%s', (typed) => {
      expect(read(typed)).toBe('as typed');
    });
  });

  it.each([
    ['- Memory/  - episodic/  - semantic/- Forgetting', 'as typed'],
    ['• Memory/\t◦ episodic/• Forgetting', 'as typed'],
    ['Essay/1. Intro/   a) hook/   b) question/2. Loftus', 'as typed'],
    ['Exam/•\tMemory/o\tepisodic/•\tForgetting', 'as typed'],
    ['1.\tMemory/i.\tepisodic/ii.\tsemantic', 'as typed'],
    ['- Memory/ - Forgetting', 'bullets: Memory, Forgetting'],
    ['\uf0b7\tMemory/\uf0b7\tForgetting', 'bullets: Memory, Forgetting'],
    ['Notes:/  - Memory/  - Forgetting', 'Notes: | bullets: Memory, Forgetting'],
    ['Groceries/- fruit/  - apples', 'Groceries | checklist: fruit, apples'],
    ['- [ ] Essay/  - [x] Intro', 'checklist: Essay, ✓ Intro'],
  ])('keeps the levels of an outline: %j', (typed, expected) => {
    expect(read(typed)).toBe(expected);
  });

  it('makes no reminder of a time if the day may be in another language', () => {
    setPhoneLocale('de-DE');
    expect(read('Yoga gestern 19:00/Karte/Blumen')).toBe('as typed');
    expect(read('Yoga morgen 19:00/Karte/Blumen')).toBe(
      'checklist: Yoga morgen 19:00, Karte, Blumen',
    );
    expect(read('12.06. Zahnarzt 9:30/Friseur 3. Oktober 14:00')).toBe(
      'checklist: 12.06. Zahnarzt 9:30, Friseur 3. Oktober 14:00',
    );
    expect(read('Yoga 11.3. 19:00/Karte/Blumen')).toBe(
      'checklist: Yoga 11.3. 19:00, Karte, Blumen',
    );
    setPhoneLocale('en-US');
    expect(read('Yoga 19:00/cards/flowers')).toBe('checklist: Yoga 19:00, cards, flowers');
  });

  it('makes a log of blood pressures', () => {
    expect(summary(analyzeAll('8:00 128/82\n20:00 131/85 pulse 64'))).toBe(
      'log: 8:00 · 128/82, 20:00 · 131/85 pulse 64',
    );
  });

  it('reads any line ends, and at most 2000 characters', () => {
    expect(summary(analyzeAll('milk \r\neggs\rbread\n'))).toBe('checklist: milk, eggs, bread');
    const long = `Shopping: milk, ${'a'.repeat(1984)}`;
    expect(analyzeAll(long)).not.toBeNull();
    expect(analyzeAll(`${long}a`)).toBeNull();
    expect(analyzeAll(' \n ')).toBeNull();
  });

  it('makes links of addresses on lines of their own, when asked', () => {
    const typed = 'Look at this\nhttps://example.org/a\nbuy milk, eggs and bread';
    expect(analyzeAll(typed)).toBeNull();
    const [before, link, after] = analyzeAll(typed, { links: true }) ?? [];
    expect(before).toMatchObject({ kind: 'text', intro: 'Look at this' });
    expect(link).toMatchObject({ kind: 'link', url: 'https://example.org/a' });
    expect(after).toMatchObject({ kind: 'checklist' });
    expect(analyzeAll('See https://example.org/a for more', { links: true })).toBeNull();
    // The full stop is no part of the address.
    expect(analyzeAll('https://example.org/a.', { links: true })).toBeNull();
  });
});

describe('on a page', () => {
  it.each([
    [
      'Pros: cheap, close/Cons:/- small',
      {
        columns: {
          left: { title: 'Pros', items: ['cheap', 'close'] },
          right: { title: 'Cons', items: ['small'] },
        },
      },
    ],
    ['+: cheap/-: small', { columns: { left: { title: 'For' }, right: { title: 'Against' } } }],
    ['“Less is more.” - my teacher', { quote: { text: 'Less is more.', who: 'my teacher' } }],
    ['Note: the gate code changes', { kind: 'callout', quote: { text: 'the gate code changes' } }],
    [
      'Item | Qty/--- | ---/Tent | 1',
      {
        rows: [
          ['Item', 'Qty'],
          ['Tent', '1'],
        ],
      },
    ],
    [
      'Hotels/City\tNights\tHotel/Ghent\t2\tYalo/Bruges\t1\t/"Den Haag/centre"\t3\tNovo',
      {
        intro: 'Hotels',
        rows: [
          ['City', 'Nights', 'Hotel'],
          ['Ghent', '2', 'Yalo'],
          ['Bruges', '1', ''],
          ['Den Haag centre', '3', 'Novo'],
        ],
      },
    ],
    [
      '\tMon\tTue/Anna\t9\t/Ben\t\t10',
      {
        rows: [
          ['', 'Mon', 'Tue'],
          ['Anna', '9', ''],
          ['Ben', '', '10'],
        ],
      },
    ],
    ['•\tLogo/•\tWebsite', { kind: 'bullets', items: [{ text: 'Logo' }, { text: 'Website' }] }],
    ['1.\tLogo/2.\tWebsite', { kind: 'numbered', items: [{ text: 'Logo' }, { text: 'Website' }] }],
    [
      'Spoilers/  he dies/  she lives',
      { toggle: { title: 'Spoilers', text: 'he dies\nshe lives' } },
    ],
  ])('%s', (typed, expected) => {
    expect(analyzeAll(typed.replaceAll('/', '\n'), { page: true })).toMatchObject([expected]);
  });

  it.each([
    ['9:00 | Doors/10:00 | Show', 'timeline: 9:00 · Doors, 10:00 · Show'],
    ['**9:00** | Doors/10:00 | Show', 'timeline: 9:00 · Doors, 10:00 · Show'],
    ['Packing:/  shirts/  socks', 'Packing: | checklist: shirts, socks'],
    ['“Hi”', 'as typed'],
    ['•\tLogo/o\tin blue/•\tWebsite', 'as typed'],
    ['Note: soon', 'as typed'],
    ['Spoilers/  he dies/she lives', 'as typed'],
    ['Dear Tom/  it rains here/  and there', 'as typed'],
    ['def add(a, b):/  total = a + b/  return total', 'as typed'],
  ])('%s', (typed, expected) => {
    expect(read(typed, { page: true })).toBe(expected);
  });
});
