// Ordinary lines as users type them in several countries, with the day and the time that Smart Format should find:
// '-' for none, and 'over' for lines about the past.

export type Appointment = {
  readonly phone: string;
  readonly written: string;
  readonly line: string;
  /** '2027-01-22 15:00' */
  readonly when: string;
};

const typedOn = (phone: string, written: string, lines: string): readonly Appointment[] =>
  lines
    .trim()
    .split('\n')
    .map((typed) => {
      const [line = '', when = ''] = typed.split(' | ');
      return { phone, written, line: line.trim(), when };
    });

export const APPOINTMENTS: readonly Appointment[] = [
  ...typedOn(
    'en-GB',
    '2026-10-12',
    `
      remind me to put bins out tonight at 9 | 2026-10-12 21:00
      ring mum at 10 tomorrow | 2026-10-13 10:00
      lunch at 1 with Jo | - 13:00
      lunch at  1 | - 13:00
      ring Jo this weekend 10:30 | 2026-10-17 10:30
      Weekend | 2026-10-17 -
      weekend bag 10:30 | - 10:30
      tomorrows jobs | 2026-10-13 -
      Parents eve weds 18.30 | 2026-10-14 18:30
      drinks fri 7.30 | 2026-10-16 19:30
      Fri drinks with Jo 7.30 | 2026-10-16 19:30
      next mtg 3 nov 2.30 | 2026-11-03 14:30
      Karen 2:30 tmrw re budget | 2026-10-13 14:30
      taxi 4:30 tomorrow | 2026-10-13 04:30
      Night feed 02:30 | - 02:30
      sandwich weds 18.20 | 2026-10-14 -
      Friday lunch at 5 Elm Road | 2026-10-16 -
      looked at 3, all priced at 5 | - -
      pick up Tom at 6 tomorrow | 2026-10-13 18:00
      Alarm at 6 tomorrow | 2026-10-13 06:00
      Leave at 6.30 tomorrow | 2026-10-13 06:30
      Party Sat (7 for 7.30) | 2026-10-17 19:30
      training Thurs 6.30 | 2026-10-15 18:30
      Train Thurs 6.30 | 2026-10-15 06:30
      Collect cake Sat 10.30, Bakers Lane | 2026-10-17 10:30
      Tue 6 x 400m in 1:45 | 2026-10-13 -
      The funeral was 9am 3 June | 2027-06-03 -
      Sat 10.45 miles | 2026-10-17 -
      MOT 9 October 3pm | over
      dentist moved from Tues 9.40 to Weds 2.15 | 2026-10-14 14:15
      Wedding 5 June 3pm | 2027-06-05 15:00
      plank 1:30 | - -
    `,
  ),
  ...typedOn(
    'en-GB',
    '2027-01-04',
    `
      Dentist Friday 22 January at 3pm | 2027-01-22 15:00
      Fri 22nd 3pm physio | 2027-01-22 15:00
      Piano recital Sunday the 24th at 4pm | 2027-01-24 16:00
      Optician Wednesday 13/1 10:15 | 2027-01-13 10:15
      dentist fri 29 jan 3pm | 2027-01-29 15:00
      Interview 11am Tue 12 Jan (2nd floor) | 2027-01-12 11:00
      🦷 Fri 22/1 @3pm | 2027-01-22 15:00
      Eurostar Fri 15 Jan 07:01–10:17 | 2027-01-15 07:01
      Mia's party Sat 23 Jan 2-4pm | 2027-01-23 14:00
      10th of Feb: MOT 9am | 2027-02-10 09:00
      3pm on 22 January: dentist | 2027-01-22 15:00
      Wedding 14 March 2028 at 3pm | 2028-03-14 15:00
      Passport expires 4 June 2029 | 2029-06-04 -
      Anniversary dinner 14/03/28 19:30 | 2028-03-14 19:30
      Water plants tomorrow 18:00 | 2027-01-05 18:00
      Dinner tonight 8pm | 2027-01-04 20:00
      Day after tomorrow 10:00 window cleaner | 2027-01-06 10:00
      Dentist in 3 days at 10:00 | 2027-01-07 10:00
      Stitches out in two weeks, 9:15 | 2027-01-18 09:15
      Friday week 3pm: review with Sam | 2027-01-15 15:00
      tommorow 8am blood test | 2027-01-05 08:00
      Call the bank at 3pm | - 15:00
      School run 8:15 | - 08:15
      Swim 5-6pm | - 17:00
      Dentist on Friday at 3pm | 2027-01-08 15:00
      dentist wed 10am | 2027-01-06 10:00
      Thurs 9:15 boiler man | 2027-01-07 09:15
      Gym next Monday 7am | 2027-01-11 07:00
      Train 09:12 Saturday platform 4 | 2027-01-09 09:12
      Report by Friday 5pm | 2027-01-08 17:00
      Essay due Thursday 11:59pm | 2027-01-07 23:59
      Friday's meeting 10:00 | 2027-01-08 10:00
      Open house Saturday from 2 to 4pm | 2027-01-09 14:00
      Dentist moved from Tuesday to Friday 10:00 | 2027-01-08 10:00
      Packing for Friday | 2027-01-08 -
      Yoga Tuesdays 18:00 | 2027-01-05 18:00
      Every Tuesday 18:30 football training | 2027-01-05 18:30
      Tues & Thurs 7:15 bootcamp | 2027-01-05 07:15
      Rent on the 1st at 9am | 2027-02-01 09:00
      Car insurance renews on the 18th | 2027-01-18 -
      Training Thu–Fri 9:00 | 2027-01-07 09:00
      Dentist moved from 12 to 19 January, 9:30 | 2027-01-19 09:30
      Mum's birthday 14 March | 2027-03-14 -
      RSVP by the 1st of March | 2027-03-01 -
      Saw Ana yesterday at 15:00 | over
      Last Friday 16:00 the boiler stopped | over
      Lunch with April 12:30 | - 12:30
      Coffee with Jan 16:15 | - 16:15
      Sat nav update 18:00 | - 18:00
      Sat down with HR, went well | - -
      May I leave early? Ask Jo at 14:00 | - 14:00
      24/7 gym, go at 19:00 | - 19:00
      5 Marathon bars | - -
      Part no. 11-05-2031 for the mower | - -
      Lost 21:19 at badminton | - -
      Read Psalm 23:4 | - -
      Print the poster in 16:10 format | - -
      Plumber 020 7946 0958 | - -
      Haircut £12.30 | - -
      Call Sam 07700 900123 tomorrow 10:00 | 2027-01-05 10:00
      £50 deposit due 12 February 5pm | 2027-02-12 17:00
      Drop Ella at ballet 4pm Thursday, bring 2 snacks | 2027-01-07 16:00
      Midday tomorrow: sign the contract | 2027-01-05 12:00
      Wake-up call 6:15 tomorrow | 2027-01-05 06:15
      1pm lunch Thurs 14 Jan | 2027-01-14 13:00
      Team lunch - 20/1 - 12:30 | 2027-01-20 12:30
      Bin day Wed 13th | 2027-01-13 -
      Physio Wed 20 Jan, 4.15pm | 2027-01-20 16:15
      Parents' evening Thurs 11 Feb 6:30pm | 2027-02-11 18:30
      Boiler service on 26th January between 8 and 10am | 2027-01-26 08:00
      2 Feb 10:40 hygienist | 2027-02-02 10:40
      MOT - Tues 9 March - 8.30am | 2027-03-09 08:30
      Smear test 14th Jan @ 09:20 | 2027-01-14 09:20
      Choir Weds 7:30pm | 2027-01-06 19:30
      School trip money by Fri 15th | 2027-01-15 -
      Half term starts 15th Feb | 2027-02-15 -
      Grandad's 80th Sunday 7 Feb 1pm | 2027-02-07 13:00
      Theatre Sat 30/1 7.30pm, stalls row F | 2027-01-30 19:30
      Car to garage Monday 18th Jan first thing | 2027-01-18 -
      Sunday lunch at Mum's 1pm | 2027-01-10 13:00
      Vaccine 2nd dose 3 Feb 11:10 | 2027-02-03 11:10
      Collect prescription after 4pm | - 16:00
      Ring Dr Patel Tuesday between 8:00 and 8:30 | 2027-01-05 08:00
      Nov 5th fireworks 6pm | 2027-11-05 18:00
      The 3rd of March, 2pm: mortgage adviser | 2027-03-03 14:00
      Meet Tom on the 23rd at noon | 2027-01-23 12:00
      Haircut the 12th 5pm | 2027-01-12 17:00
      Physio next Fri 8:45 | 2027-01-08 08:45
      Pick up the kids half past three | - 15:30
      Bus at quarter to nine tomorrow | 2027-01-05 08:45
      Call Anna in 2 weeks | 2027-01-18 -
      Back to work in a fortnight, 9am | 2027-01-18 09:00
      Blood test a week on Thursday 8:50 | 2027-01-14 08:50
      Tuesday fortnight 2pm: dentist | 2027-01-19 14:00
      Dinner with the Smiths Sat 16th Jan 7 for 7.30pm | 2027-01-16 19:30
      Gym at 6.30am tomorrow | 2027-01-05 06:30
      Lunch today 12:45 | 2027-01-04 12:45
      Kids' swimming lesson Mondays 16:00 | 2027-01-04 16:00
      Plumber coming 8-12 Friday | 2027-01-08 -
      Zoom w/ Kate 15 Jan 10-10.45am | 2027-01-15 10:00
      Flight LHR 17:25 Fri 12 Feb | 2027-02-12 17:25
      Airbnb 12 Feb - 19 Feb | 2027-02-12 -
      Holiday 27 July to 10 August | 2027-07-27 -
      Festival 2nd-4th July, gates 10am | 2027-07-02 10:00
      Conference 23rd & 24th March | 2027-03-23 -
      Interview moved to Thursday 2pm (was Wednesday) | 2027-01-07 14:00
      Dentist changed from 14 Jan to 21 Jan, 4pm | 2027-01-21 16:00
      Meeting postponed from Wed to Thu 11:00 | 2027-01-07 11:00
      Lunch with Jo is now Friday 13:00 instead of Thursday | 2027-01-08 13:00
      Book club last Thursday of the month 7pm | 2027-01-28 19:00
      Council meeting first Tuesday in February 18:30 | 2027-02-02 18:30
      Ended 31 December 2026 5pm | over
      Ofsted visit 12 May 2025, 9am | over
      Met Ruth last Tuesday 10:00 | over
      Paid the plumber 3 days ago 15:00 | over
      Party the day before yesterday 20:00 | over
      Last night 11pm: heard the fox again | over
      Birthday 29 Feb 2028 | 2028-02-29 -
      Renewal 01/03/2027 | 2027-03-01 -
      Ferry 5/4/27 06:15 | 2027-04-05 06:15
      Release 2027-02-19 14:30 | 2027-02-19 14:30
      Electrician 19 Jan AM | 2027-01-19 -
      Train 07:52 on 25th Jan, seat 14B | 2027-01-25 07:52
      11 o'clock service Sunday | 2027-01-10 11:00
      New Year's Eve party 31 Dec 9pm | 2027-12-31 21:00
      Dinner with Ana on New Year’s Eve, 8pm | 2027-12-31 20:00
      Carols 17:00 Christmas Eve | 2027-12-24 17:00
      Boxing Day walk 10:30 | 2027-12-26 10:30
      New day, new start 9am | - 09:00
      Ofcom call Thursday, 3 pm | 2027-01-07 15:00
      Kick-off 3pm Sat vs Leeds | 2027-01-09 15:00
      Sat 9 Jan: park run 9am | 2027-01-09 09:00
      Sun lunch 13:00 | 2027-01-10 13:00
      fri 3pm nails | 2027-01-08 15:00
      coffee w/ sam sat 11am | 2027-01-09 11:00
      next thurs 4:45pm piano | 2027-01-07 16:45
      call jo next fri | 2027-01-08 -
      Doors 7pm, band 8:30pm, 22 Jan | 2027-01-22 19:00
      Report by 3pm, dentist tomorrow 18:00 | - 15:00
      Noon Tuesday: window fitter | 2027-01-05 12:00
      Midnight on Friday: tickets on sale | 2027-01-08 00:00
      Call the clinic at 12 noon | - 12:00
      Nursery pick-up 12.30pm | - 12:30
      Quiz night 14 Jan 8 till late | 2027-01-14 -
      Dinner this evening 7:30 | 2027-01-04 19:30
      Dentist tomorrow afternoon at 3:15 | 2027-01-05 15:15
      Christening Sunday 21st of February, 11.30am for 12 noon | 2027-02-21 11:30
      Collect keys Friday the 15th of January 2027 at 12 | 2027-01-15 12:00
      Exam results Thursday, 19 August 2027, 8am | 2027-08-19 08:00
      Passport photos Sat 10:00-10:15 | 2027-01-09 10:00
      Yoga with Fay 6.15pm Wednesday 13 January | 2027-01-13 18:15
      Roofer coming Weds 13 or Thurs 14 Jan, 8am | 2027-01-13 08:00
      Return library books before 20 Jan | 2027-01-20 -
      Open day Sat 6 March 10am–2pm | 2027-03-06 10:00
      Holiday club 5–9 April 8:45 | 2027-04-05 08:45
      Optician 3 weeks today 2:20pm | 2027-01-25 14:20
      Scan in 3 weeks' time, 10am | 2027-01-25 10:00
      Wedding fair 31st Jan 11-4 | 2027-01-31 -
      Haircut sat 16 jan 11.15am | 2027-01-16 11:15
      Vet 5pm, 3 Feb | 2027-02-03 17:00
      Parcel due Tue 5th between 1pm and 2pm | 2027-01-05 13:00
      Pick up Ana from Gatwick 22.1. at 18:20 | 2027-01-22 18:20
      Football Sun 10th K.O. 10:30 | 2027-01-10 10:30
      Dinner 7pm, Fri 8th, table for 6 | 2027-01-08 19:00
      Piano exam week of 8 March | 2027-03-08 -
      Meet Jan on 3 Feb 12:00 | 2027-02-03 12:00
      Lunch with May 5 June 12:30 | 2027-06-05 12:30
      Ask April about the 12th, 10:15 | 2027-01-12 10:15
      March on Saturday 12:00, bring banner | 2027-01-09 12:00
      Rehearsal Monday week 19:00 | 2027-01-11 19:00
      Next week Wednesday 9:00 appraisal | 2027-01-13 09:00
      Appraisal Wednesday next week 9:00 | 2027-01-13 09:00
      Dr Khan Tues 26th Jan 9.05am | 2027-01-26 09:05
      Dentist, 22nd January, 15:00 | 2027-01-22 15:00
      Dentist @ 3pm Fri 22nd Jan | 2027-01-22 15:00
      Fri. 22 Jan. 3 p.m. dentist | 2027-01-22 15:00
      Friday 22.01. 15:00 dentist | 2027-01-22 15:00
      Friday 22/01/27 15:00 dentist | 2027-01-22 15:00
      Dentist (Fri 22 Jan) at 15:00 | 2027-01-22 15:00
      Dentist – Fri 22 Jan – 15:00 | 2027-01-22 15:00
      Dentist: 22 Jan; 15:00 | 2027-01-22 15:00
      Dentist 15:00, 22 Jan | 2027-01-22 15:00
      Dentist 15:00 Fri 22 | 2027-01-22 15:00
      Dentist 3pm on the 22nd | 2027-01-22 15:00
      22nd 3pm dentist | 2027-01-22 15:00
      Jan 22nd, Friday, 3pm | 2027-01-22 15:00
      22 January (Friday) 3pm dentist | 2027-01-22 15:00
      22Jan 15:00 dentist | 2027-01-22 15:00
      22-Jan-2027 15:00 dentist | 2027-01-22 15:00
      22 JAN 2027 DENTIST 15:00 | 2027-01-22 15:00
      Dentist 22 january 2027 at 15:00 | 2027-01-22 15:00
      Meeting with Lee 28/2 at 11 am | 2027-02-28 11:00
      Spin class 6.45am Weds | 2027-01-06 06:45
      Parcel pickup by 4pm today | 2027-01-04 16:00
      Pay council tax by 1 Feb | 2027-02-01 -
      Renew passport before 3/3/2027 | 2027-03-03 -
      Return shoes within 14 days | - -
      Car tax runs out end of January | - -
      Book flights for 12 August | 2027-08-12 -
      Hen do 5th/6th June | 2027-06-05 -
      Half marathon Sun 14th March 9:30am start | 2027-03-14 09:30
      10k run Sunday 9am | 2027-01-10 09:00
      Bin collection Thursday 7 January 07:00 | 2027-01-07 07:00
      Zoom 14:00-14:30 Tues | 2027-01-05 14:00
      Checkout 11am Sunday | 2027-01-10 11:00
      Arrive Friday 18:00, leave Sunday 10:00 | 2027-01-08 18:00
      Dinner Sat 8pm or Sun 1pm | 2027-01-09 20:00
      Nadia's wedding 14 August 2027 | 2027-08-14 -
      Nan 90 on 2 March! | 2027-03-02 -
      Call Nan on her birthday, 2 March, 10am | 2027-03-02 10:00
      Meeting rescheduled to 21 Jan 14:00 | 2027-01-21 14:00
      Rescheduled from Mon 11 Jan to Mon 18 Jan 10:00 | 2027-01-18 10:00
      Dentist Thursday NOT Wednesday 10:00 | 2027-01-07 10:00
      Dentist now Thursday, was Tuesday, 10:00 | 2027-01-07 10:00
      Physio pushed back to 3 Feb, 17:15 | 2027-02-03 17:15
      Training brought forward from Friday to Thursday 16:00 | 2027-01-07 16:00
      Cancelled: dinner Friday 19:00 | 2027-01-08 19:00
      Thursdays 19:30 choir | 2027-01-07 19:30
      Every Friday at 4pm: water the plants | 2027-01-08 16:00
      Piano on Mondays and Wednesdays at 17:00 | 2027-01-04 17:00
      First Monday of the month 10:00 | 2027-01-04 10:00
      Take pill daily 8am | - 08:00
      Last train Saturday 23:52 | 2027-01-09 23:52
      Last day of term 26 March, finish 13:30 | 2027-03-26 13:30
      Since Friday 9am no heating | over
      We met last Thursday at 6pm | over
      Had lunch with Zoe yesterday 13:00 | over
      Yesterday's notes: send at 16:00 | - 16:00
      Send last week's report 17:00 | - 17:00
      Two weeks ago 10:00 it worked | over
      Bought on 12.11.2026, returned 14:00 | over
      Photo from 3 June 2019 | over
      Born 14/05/1987 | over
      Warranty until 30.06.2029 | 2029-06-30 -
      Booster in 6 months | 2027-07-04 -
      Check the oven in 20 minutes | - -
      Ring back in an hour | - -
      Day after tomorrow: bins 7:00 | 2027-01-06 07:00
      Tomorrow 09:00 & Thursday 14:00 interviews | 2027-01-05 09:00
      Call Tom tomorrow, 10ish | 2027-01-05 10:00
      tomorrow 5.30pm nails w/ Bex | 2027-01-05 17:30
      Tmrw 7am airport | 2027-01-05 07:00
      2moro | 2027-01-05 -
      tonight at half 8 | 2027-01-04 20:30
      Dinner 7ish at Mum's | - 19:00
      10ish people coming | - -
      nails ten to 3 | - 14:50
      ten to 12 weeks | - -
      cut half 2 lemons | - -
      footy sat training 5pm | 2027-01-09 17:00
      haircut wed with Jo 3pm | 2027-01-06 15:00
      3pm sat with Jo | 2027-01-09 15:00
      Jo sat with Ben 3pm | - 15:00
      dry towels in sun 2pm | - 14:00
      dentist week on Wednesday 10am | 2027-01-13 10:00
      Physio twice a week on Wednesday 10am | 2027-01-06 10:00
      Xmas Day lunch 1pm | 2027-12-25 13:00
      NYE party 9pm | 2027-12-31 21:00
      Good Friday 10am church | 2027-03-26 10:00
      Easter Monday lunch 1pm | 2027-03-29 13:00
      Thanksgiving 3pm at Linda's | 2027-11-25 15:00
      Halloween sweets 3pm | - 15:00
      Tomorrow morning 9.30 bank | 2027-01-05 09:30
      Moved dentist from 2pm Tuesday to 4pm Thursday | 2027-01-07 16:00
      Party moved to Sat from 2pm to 5pm | 2027-01-09 14:00
      Physio 4pm (was 2pm) | - 16:00
      Dentist 5:15 | - 17:15
      Get up 5:30 | - 05:30
      Tomorrow up 5:30 | 2027-01-05 05:30
      Call Jo 3:30 to catch up | - 15:30
      Pick the kids up at 3:15 | - 15:15
      Meet Ana at the station 4:15 | - 16:15
      Table tennis 8:30 | - 08:30
      Leave house 5:30 tomorrow | 2027-01-05 05:30
      Leave work 5:30 | - 17:30
      Half 10 kg flour | - -
      2 at 5.00 | - -
      Booked a table 8:30 | - 20:30
      GP 9am 12th | 2027-01-12 09:00
      Village hall Thurs 14th 7.30 | 2027-01-14 07:30
      Parents' meeting Sat 10 to 12 noon | 2027-01-09 10:00
      film 20:15 screen 4 | - 20:15
      pick up Liam 2:40 early release | - 14:40
      doctor on 14/01 at 7 in the evening | 2027-01-14 19:00
      assembly Fri 9.10 | 2027-01-08 -
      vet thurs 4.10 | 2027-01-07 16:10
      theory test 22 Jan 10.40 | 2027-01-22 10:40
      Antibiotics 8am 2pm 8pm until 12 Jan | - 08:00
      Sale until Friday 5pm | 2027-01-08 17:00
      Drug round 17:00hrs | - 17:00
      class 10.30-11.30am | - 10:30
      meeting 2.30 - 3.30pm | - 14:30
      Fracture clinic 12 Jan at 9.10 | 2027-01-12 09:10
      sold at 9.10 | - -
      Choir Tues 7.30 | 2027-01-05 19:30
      Film tonight 20.15 | 2027-01-04 20:15
      Sat lunchtime: Mum | 2027-01-09 -
      Sunday 7pm–9pm: quiz | 2027-01-10 19:00
      Babysitter Sat 6pm till midnight | 2027-01-09 18:00
      Midnight mass 24 Dec | 2027-12-24 00:00
      Gig 12 Feb, doors 19:00, support 19:45 | 2027-02-12 19:00
      Train 8.14 from Leeds on 9 Feb | 2027-02-09 08:14
      GP appt 0900 Thursday | 2027-01-07 -
      Meet at 5 Sloane Square 18:30 | - 18:30
      Pick up 2 Mars bars | - -
      Flat viewing 12 March Road 17:30 | - 17:30
      Dinner for 4 March 5th 7pm | 2027-03-05 19:00
      Table for 8 Sat 6 Feb 20:00 | 2027-02-06 20:00
      Read chapters 5-6 by Thursday | 2027-01-07 -
      Room 101, Thurs 7 Jan, 2pm | 2027-01-07 14:00
      Bus 14 at 8:05 | - 08:05
      U12 match Sat 9:45 | 2027-01-09 09:45
      Year 6 SATs Monday 10 May | 2027-05-10 -
      Swimming gala 1st Feb 2pm 3rd lane | 2027-02-01 14:00
      WhatsApp Mon 3pm group call | 2027-01-04 15:00
      Ask Sunny about Friday | 2027-01-08 -
      Sun. 31 Jan brunch 11:30 | 2027-01-31 11:30
      Wed 3 Feb 9:30-11:00 workshop | 2027-02-03 09:30
      1-1 with Kim Thursday 15:30 | 2027-01-07 15:30
      1:1 with Kim Thursday 15:30 | 2027-01-07 15:30
      Q1 review 31 March 16:00 | 2027-03-31 16:00
      Fence panels 6x3 arrive 12 Feb 8am-12pm | 2027-02-12 08:00
      5-a-side Thursday 8pm | 2027-01-07 20:00
      MOT due 3rd April | 2027-04-03 -
      Boots £35, collect Fri after 2pm | 2027-01-08 14:00
      Order 66 ready Friday | 2027-01-08 -
      Mum's op: Tuesday 9th February, arrive 7.30am | 2027-02-09 07:30
      Library books due back 8/1 | 2027-01-08 -
      Sent invoice 30/12/2026 | over
      Race Sat 13/14 March | 2027-03-13 -
      Center Parcs Fri 5 - Mon 8 March, check-in 16:00 | 2027-03-05 16:00
      Skiing 30 Jan - 6 Feb | 2027-01-30 -
      Cottage 28 August to 4 September, arrive after 4pm | 2027-08-28 16:00
      New boiler fitted a week tomorrow, 8:30 | 2027-01-12 08:30
      Physio now 2pm instead of 3pm Tuesday | 2027-01-05 14:00
      Shift swapped: Tuesday to Thursday 7:00 | 2027-01-07 07:00
      Camp moved to 3 June to 6 June, 9:00 | 2027-06-03 09:00
      Matthew 5:14 and Mark 4:35 | - -
      Scored 15:12 in volleyball | - -
      Chase the invoice of 12 December 2026 on Friday 10:00 | 2027-01-08 10:00
      Book a table for dinner at 10:00 | - 10:00
      Dinner Friday 7:30 | 2027-01-08 19:30
      Sun😀 and moon | - -
      Sun 🎂 12:00 | 2027-01-10 12:00
      Friday drinks 22 Jan 6pm | 2027-01-22 18:00
      sat 16 football 10:30 | 2027-01-16 10:30
      Sat 6 eggs, 10:30 | 2027-01-09 10:30
      parcel thurs am | 2027-01-07 -
      Tea at four o’clock | - 16:00
      Tuesday club: 9 Feb 7pm at the hall | 2027-02-09 19:00
      Sunday roast on the 24th, 1pm | 2027-01-24 13:00
      Sat league match v Ealing 16/1 10:30 | 2027-01-16 10:30
      Thursday 3pm: book the cottage for 5 June | 2027-01-07 15:00
      Every Friday 4pm until 29 January | 2027-01-08 16:00
      Fri 9-11 toddler group | 2027-01-08 -
      Physio: 12th, 19th & 26th Jan 4pm | 2027-01-12 16:00
      Physio on the 2nd and 9th Feb 4pm | 2027-02-02 16:00
      Dentist 12 Jan → 19 Jan 10:00 | 2027-01-19 10:00
      Vet 3/4 with Rex, 10:00 | 2027-04-03 10:00
      Went to the dentist Wednesday 3pm, no fillings | over
      Had dinner with Zoe on Saturday 8pm | over
      Had to move the dentist to Friday 3pm | 2027-01-08 15:00
      I spoke to HMRC Tues 14:20, ref 4431 | over
      Rent £950pm from 1 Feb | 2027-02-01 -
    `,
  ),
  ...typedOn(
    'en-GB',
    '2027-07-10',
    `
      Vet Sat 17 July 11:30 | 2027-07-17 11:30
      Hotel 12-15 August, check-in 15:00 | 2027-08-12 15:00
    `,
  ),
  ...typedOn(
    'en-GB',
    '2027-05-12',
    `
      Friday, 4 June, 14:00: solicitor | 2027-06-04 14:00
      Flight to Rome 3 June 06:40 | 2027-06-03 06:40
      Rehearsal 5/6 18:00 | 2027-06-05 18:00
      Rome 3–7 June | 2027-06-03 -
      Leo turns 7 on 3 June | 2027-06-03 -
    `,
  ),
  ...typedOn(
    'en-US',
    '2027-01-04',
    `
      Haircut Tue, Feb 2 at 4pm | 2027-02-02 16:00
      Thursday January 21st 7pm book club | 2027-01-21 19:00
      Jan. 22 at 3pm: accountant | 2027-01-22 15:00
      Birthday call to Kim Feb 11 8am | 2027-02-11 08:00
      Passport appointment Feb 8, 2028 9:30am | 2028-02-08 09:30
      Pick up Leo at 2:30 | - 14:30
      Dentist tomorrow 3:15 | 2027-01-05 15:15
      Workshop Jan 19–21, 9am | 2027-01-19 09:00
      Meet on 5th Avenue 6pm | - 18:00
      Add 3/4 of the flour at 17:00 | - 17:00
      3/4 cup of sugar | - -
      Dr. Lee 1/14 2:45 | 2027-01-14 14:45
      Oil change Sat 1/16 9am | 2027-01-16 09:00
      Taxes due 4/15 | 2027-04-15 -
      SAT prep Wednesday 4:30 | 2027-01-06 16:30
      Mom's flight lands 6:05 PM Thursday | 2027-01-07 18:05
      Soccer practice Tue/Thu 5:30pm | 2027-01-05 17:30
      Jury duty February 22nd 8:00 AM | 2027-02-22 08:00
      Lease ends 07/31/2027 | 2027-07-31 -
      Conference call Jan 12th, 1:00-2:30 | 2027-01-12 13:00
      Thanksgiving dinner Nov 25 4 PM | 2027-11-25 16:00
      Vet 3/4 10:00 | 2027-03-04 10:00
      Kindergarten orientation Aug. 19, 2027 at 6:30 p.m. | 2027-08-19 18:30
      Breakfast with Dana tomorrow 7:30 | 2027-01-05 07:30
      Movie tonight 9:15 | 2027-01-04 21:15
      Lunch w/ Mike 12:15 | - 12:15
      Spring break March 13-21 | 2027-03-13 -
      Appointment 2027/02/03 3pm | 2027-02-03 15:00
      Bills due by 2/1 | 2027-02-01 -
      Pain level 7/10 | - -
      Add 1/2 cup milk | - -
      Dentist Mon Jan 11 @ 8:20a | 2027-01-11 -
      Game Fri 1/8 7:05pm vs. Bears | 2027-01-08 19:05
      Garage sale Saturday, January 16th from 8 AM to 1 PM | 2027-01-16 08:00
      Call HR 1-800-555-1234 by Friday | 2027-01-08 -
      Open enrollment ends 1/31/27 | 2027-01-31 -
      Dentist Fri Jan 22 3pm | 2027-01-22 15:00
      Dentist 1/22 3pm | 2027-01-22 15:00
      Dentist 1/22/27 at 3:00 PM | 2027-01-22 15:00
      Dentist on 01/22 at 3 | 2027-01-22 15:00
      Jan 22, 3:15 dentist | 2027-01-22 15:15
      Dentist Friday the 22nd, 3:15 | 2027-01-22 15:15
      Call Mom Sunday 5:30 | 2027-01-10 17:30
      Yoga 6:30 tomorrow morning | 2027-01-05 06:30
      Flight UA 212 Feb 3 6:05am | 2027-02-03 06:05
      Flight DL404 2/3 11:40 | 2027-02-03 11:40
      Super Bowl party 2/14 3:30pm | 2027-02-14 15:30
      HOA meeting 2nd Tuesday of the month 7pm | 2027-01-12 19:00
      PTA mtg next Thurs 6:30pm | 2027-01-07 18:30
      Labor Day cookout Monday, Sept. 6 at noon | 2027-09-06 12:00
      July 4th BBQ 1pm | 2027-07-04 13:00
      4th of July fireworks 9pm | 2027-07-04 21:00
      2/3 of the class passed | - -
      Open 24/7 | - -
      Lakers 7:30 tonight | 2027-01-04 19:30
      Dentist 15/4 10am | 2027-04-15 10:00
      Summer camp June 14 - June 25 | 2027-06-14 -
      Camp 6/14-6/25, drop-off 8:30 | 2027-06-14 08:30
      Tue 1/12, 12:30: lunch | 2027-01-12 12:30
      Order 2x4s and 5/8 plywood | - -
      Wear size 9/10 on Friday | 2027-01-08 -
      1/2 price pizza Tuesday | 2027-01-05 -
      Alarm 5:45 | - 05:45
      Yoga tomorrow morning 5:30 | 2027-01-05 05:30
      Opening day 4/1 vs Mets 1:10 | 2027-04-01 13:10
      Memorial Day 5/31 cookout 2-6 pm | 2027-05-31 14:00
      Use 9/16 socket | - -
      Dentist 1/12 130pm | 2027-01-12 13:30
      Seat 12 Jan 15 7:30pm | 2027-01-15 19:30
      Pay December 31 invoice | 2027-12-31 -
      Wed Jan 13 · 6 – 8 PM · Potluck | 2027-01-13 18:00
    `,
  ),
  ...typedOn(
    'en-GB',
    '2027-03-23',
    `
      Dentist 15 April 10:30 | 2027-04-15 10:30
      Dentist 15th of April 10:30 | 2027-04-15 10:30
      Wedding on the 5th of June at 1pm | 2027-06-05 13:00
      Board meeting, April the 20th, 9:30 | 2027-04-20 09:30
      Gas safety check 15-Apr 8:00 | 2027-04-15 08:00
      Dentist (15 April, 10:30) | 2027-04-15 10:30
      Vote closes 5 May 10pm | 2027-05-05 22:00
      Dentist 15/4 14:00 | 2027-04-15 14:00
      Court date 03/06/2027 10:00 | 2027-06-03 10:00
      2027-04-15 14:00 retro | 2027-04-15 14:00
      Flight BA117 4 May 8:25 | 2027-05-04 08:25
    `,
  ),
  ...typedOn(
    'en-US',
    '2027-03-23',
    `
      Apr 15 10:30am dentist | 2027-04-15 10:30
      Cleaning 10:15 Apr 20 | 2027-04-20 10:15
      Dentist 4/15 at 2pm | 2027-04-15 14:00
    `,
  ),
  ...typedOn(
    'en-GB',
    '2027-11-19',
    `
      Concert 14 January 20:00 | 2028-01-14 20:00
      Call Mum tomorrow morning 9:30 | 2027-11-20 09:30
      Tax return due 31 January | 2028-01-31 -
      Christmas dinner 25 December 13:00 | 2027-12-25 13:00
    `,
  ),
  ...typedOn(
    'de-DE',
    '2027-03-27',
    `
      Brunch 28 March 11:00 | 2027-03-28 11:00
    `,
  ),
  ...typedOn(
    'en-NZ',
    '2027-03-23',
    `
      Snorkelling 16 April 9:45 | 2027-04-16 09:45
    `,
  ),
  ...typedOn(
    'de-DE',
    '2027-03-23',
    `
      Dentist 15.4. 14:00 | 2027-04-15 14:00
      Dentist 15.04 14:00 | 2027-04-15 14:00
    `,
  ),
  ...typedOn(
    'de-DE',
    '2027-01-04',
    `
      22.01.2027 15:00 surveyor | 2027-01-22 15:00
      Update to version 2.10 | - -
      Zahnarzt 15.2. 9:30 | 2027-02-15 09:30
      Arzt Mo 18.1. um 8:15 | 2027-01-18 08:15
      Meeting 3.2. 14:00-15:00 | 2027-02-03 14:00
      Concert on 20.02. at 20:00 | 2027-02-20 20:00
      Party 30.01.27 19:00 | 2027-01-30 19:00
      Handover 1.3.2027 | 2027-03-01 -
      15. April 10:30 dentist | 2027-04-15 10:30
      12.02 Zahnarzt 9:30 | 2027-02-12 09:30
      Do 18:30 Chor | 2027-01-07 18:30
      Friseur 3. Oktober 9:30 | 2027-10-03 09:30
      Fr. 15.1. Zahnarzt 9:30 | 2027-01-15 09:30
      Zahnarzt am Donnerstag um 14:00 | 2027-01-07 14:00
      Donnerstag | 2027-01-07 -
      do laundry 18:00 | - 18:00
      So viel zu tun bis 18:00 | - 18:00
      Zahnarzt morgen 9:30 | 2027-01-05 09:30
      jeden Morgen 7:30 Tablette | - 07:30
      übermorgen 9:30 Zahnarzt | 2027-01-06 09:30
      Update iOS 17.2 tomorrow 21:00 | 2027-01-05 21:00
      2.5 kg potatoes | - -
      Room 3.12 at 10:00 | - 10:00
      Packing for 15.2. | 2027-02-15 -
      Hotel 12.-15.8. | 2027-08-12 -
      Dentist 22.1. 15:00 | 2027-01-22 15:00
      Dentist 22.1., 15:00 | 2027-01-22 15:00
      Dentist Fr 22.01. 15:00 | 2027-01-22 15:00
      Dentist 22.01.2027, 15:00 Uhr | 2027-01-22 15:00
      Urlaub 1.8.-14.8. | 2027-08-01 -
      Vacation 1.-14. August | 2027-08-01 -
      Meeting 10.2. 9-10:30 | 2027-02-10 09:00
      Version 2.1. is out | - -
      Miete 1.2. | 2027-02-01 -
      Buy 1.5 l milk | - -
      Dinner 14/2 19:00 | 2027-02-14 19:00
      Dentist 08.04. 10.30 | 2027-04-08 -
    `,
  ),
  ...typedOn(
    'fi-FI',
    '2027-03-23',
    `
      Sauna 15.4. 18.30 | 2027-04-15 18:30
    `,
  ),
  ...typedOn(
    'fi-FI',
    '2027-01-04',
    `
      Version 20.10 of the router software | - -
      Dentist 3.2. klo 9.15 | 2027-02-03 09:15
      Gym tomorrow 17.45 | 2027-01-05 17:45
      Sauna tomorrow 6.30 | 2027-01-05 06:30
      Sauna 12.10 | - 12:10
      Dentist 22.1. klo 15 | 2027-01-22 -
      Dentist 22.01. 15.00 | 2027-01-22 15:00
      Pesu 15.04 14.00 | 2027-04-15 14:00
    `,
  ),
  ...typedOn(
    'en-US',
    '2027-09-02',
    `
      Sept 3 first day of school 8am | 2027-09-03 08:00
    `,
  ),
  // Headings, which give their day to the list under them.
  ...typedOn(
    'en-GB',
    '2027-01-04',
    `
      Tomorrow: | 2027-01-05 -
      To do Friday 15 January | 2027-01-15 -
      Weekend 16/17 January | 2027-01-16 -
      Sat 16 & Sun 17 | 2027-01-16 -
      Wednesday's list | 2027-01-06 -
      Monday 11th | 2027-01-11 -
      Thu 14/1 | 2027-01-14 -
      w/c 18 January | 2027-01-18 -
      Thursday to Sunday | 2027-01-07 -
      Friday: pizza | 2027-01-08 -
      FRIDAY | 2027-01-08 -
      22/1 | 2027-01-22 -
      January 2028 | - -
      Goals for March | - -
      Week 3 | - -
      Yesterday | over
      Before Thursday | 2027-01-07 -
    `,
  ),
  // What only looks like a date or a time.
  ...typedOn(
    'en-GB',
    '2027-01-04',
    `
      Read Luke 2:1-20 | - -
      1 Cor 13:4 for the wedding | - -
      Arsenal won 2:1 | - -
      Beat Dave 21:15 at squash | - -
      Tyres 205/55 R16 | - -
      Screws 4/8 mm | - -
      Install Node 22.4 before lunch | - -
      Lens 24-70 mm | - -
      Paint 5.5 litres | - -
      14 Marchmont Road | - -
      Parcel to 12 May Street | - -
      March on with chapter 4 | - -
      May need 2 more chairs | - -
      Sun cream, sat nav, wed rings | - -
      The sun sets at 16:05 | - 16:05
      Call 0800 123 1234 | - -
      Sort code 12-04-77 | - -
      £9.50 tickets | - -
      Chapter 3/4 done | - -
      Bake at 200 for 25 min | - -
      Mix 1:10 with water | - -
      Ran 5k in 22:45 | - -
      Trousers 32/34 | - -
      Size 8/10 dress | - -
      Galaxy S24, 9/10 condition | - -
      Windows 11 may restart | - -
      World Cup 3rd place match 15:00 | - 15:00
      The 2nd floor toilet, 10am | - 10:00
      1st of all, call Jo | - -
      50th birthday card | - -
      WW2 film 8pm | - 20:00
      Take 2 tablets at 8am and 8pm | - 08:00
      10/10 would go again | - -
      Code 1904 for the door | - -
      Build 2026.12.1 is out | - -
      Router is 192.168.1.12 | - -
      Marathon time 3:59:10 | - -
      Half marathon in 1:45 | - -
      Lap time 1:23.4 | - -
      Sat phone charger | - -
      Take 1/2 tablet at 21:00 | - 21:00
      Ask May 2 questions | - -
      Sat next to Tom at 19:00 | - 19:00
      Find a second-hand bike | - -
      Wed in white? Ask Jo | - -
      IKEA shelf 80 x 28 x 202 | - -
      Order 250 g flour, 3 eggs | - -
      Bus 4/5 from the station | - -
      Article 3.2 of the contract | - -
      Aspect 16:9 for the video | - -
      The Marches in 3 parts | - -
      A4 paper, 5 reams | - -
      £1,200 by bank transfer | - -
      Flat 3, 21 June Road | - -
      Order no. 12/03/27 | - -
      Mix 3:45 parts? ask Sam | - -
      Pain 7/10 after the run | - -
      Juice 1/4 lemon | - -
      Score 5/7 | - -
      Won 4-2 on penalties | - -
      Split 50/50 with Jo | - -
      Read pages 12/13 | - -
      Try 9/11 documentary | - -
      Boeing 737-800 seat 12A | - -
      Ratio 3:2 flour to water | - -
      Matthew 5:14 | - -
      The March of the Penguins | - -
      Mar 2 walls white | 2027-03-02 -
      Dec the halls | - -
      Augustus, Octavian | - -
      ISO 27001 audit | - -
      Python 3.12 upgrade | - -
      Firmware 2.10.15 install 18:00 | - 18:00
      0.5 mm pencil | - -
      Take 5.4 to the mechanic | - -
      Meter reading 04.12.7 | - -
      Vitamin D 10/day | - -
      Blood pressure 120/80 | - -
      Eyes 20/20 | - -
      Postcode SW1 4AA | - -
      SE 14 May Lane | - -
      Saturn rises at 21:05 | - 21:05
      Monday.com licence | - -
      Friday Night Lights S2 | 2027-01-08 -
      Sunflower seeds | - -
      May be late | - -
      We may meet on 5th | 2027-01-05 -
      He came 3rd | - -
      Second place | - -
      A week of sun | - -
      In a day or two | 2027-01-05 -
    `,
  ),
  ...typedOn(
    'nl-NL',
    '2027-01-04',
    `
      Tandarts 15-2 10:20 | 2027-02-15 10:20
      Kapper 22-01-2027 17:00 | 2027-01-22 17:00
      Dinner with Jan 19:00 | - 19:00
      Meeting 10-11 Friday | 2027-01-08 -
      Dentist 22-1 om 15:00 | 2027-01-22 15:00
      Dentist 22-1-2027 15:00 | 2027-01-22 15:00
    `,
  ),
  ...typedOn(
    'en-DE',
    '2027-01-04',
    `
      12.02. dentist 9:30 | 2027-02-12 09:30
      12.02 dentist 9:30 | 2027-02-12 09:30
      12.2. hairdresser 14:00 | 2027-02-12 14:00
      Friday 12.02. | 2027-02-12 -
      Fr 12.02. | 2027-02-12 -
      Do 18:30 Chor | 2027-01-07 18:30
      Zahnarzt morgen 9:30 | 2027-01-05 09:30
      2.5 km run 9:30 | - 09:30
      Do 7.1. Chor 18:30 | 2027-01-07 18:30
      Do 10 push-ups 18:00 | - 18:00
    `,
  ),
  ...typedOn(
    'en-PT',
    '2027-01-04',
    `
      Take 2 out of the freezer 18:00 | - 18:00
    `,
  ),
  ...typedOn(
    'en-FR',
    '2027-01-04',
    `
      Mar 9 dentist 14:00 | 2027-03-09 14:00
      Sam 18:00 | - 18:00
    `,
  ),
  ...typedOn(
    'es-ES',
    '2027-01-04',
    `
      viernes 12 de febrero de 2027 9:30 cita | 2027-02-12 09:30
    `,
  ),
  ...typedOn(
    'pl-PL',
    '2027-01-04',
    `
      dentysta 12 czerwca 14:00 | 2027-06-12 14:00
    `,
  ),
  ...typedOn(
    'pt-BR',
    '2027-01-04',
    `
      quinta-feira 14:00 dentista | 2027-01-07 14:00
    `,
  ),
  ...typedOn(
    'nl-NL',
    '2027-01-04',
    `
      di 10-11 kapper 14:00 | 2027-01-05 14:00
      12-02 kapper 17:00 | 2027-02-12 17:00
    `,
  ),
  ...typedOn(
    'fr-FR',
    '2027-01-04',
    `
      Dentist 18/02 à 14:30 | 2027-02-18 14:30
      Train 03/02/2027 08:42 | 2027-02-03 08:42
      Dentiste 22/01 15:00 | 2027-01-22 15:00
      Lunch le 22/1 à 12:30 | 2027-01-22 12:30
      03/07 train 8:42 | 2027-07-03 08:42
      mar 9:00 coiffeur | 2027-01-05 09:00
      demain 9:30 dentiste | 2027-01-05 09:30
      après-demain 9:30 dentiste | 2027-01-06 09:30
      dentiste vendredi 12 février 14:00 | 2027-02-12 14:00
      1er juillet 10:00 visite | 2027-07-01 10:00
      3/4 litre à 10:00 | - 10:00
    `,
  ),
  ...typedOn(
    'da-DK',
    '2027-01-04',
    `
      Dentist 12.1 kl. 16.30 | 2027-01-12 16:30
      12.02. Dentist 16.30 | 2027-02-12 16:30
    `,
  ),
  ...typedOn(
    'sv-SE',
    '2027-01-04',
    `
      Doctor 2027-01-19 10:40 | 2027-01-19 10:40
    `,
  ),
  ...typedOn(
    'en-AU',
    '2027-01-04',
    `
      Footy Sat 6/3 2:10pm | 2027-03-06 14:10
      Dentist 11/2 at 9:40 | 2027-02-11 09:40
    `,
  ),
  ...typedOn(
    'en-GB',
    '2027-12-28',
    `
      Dinner 2 January 19:00 | 2028-01-02 19:00
      Sales start on the 1st at 9am | 2028-01-01 09:00
      Party Fri 31st 20:00 | 2027-12-31 20:00
      Gym 3/1 18:00 | 2028-01-03 18:00
      Gym Monday 18:00 | 2028-01-03 18:00
    `,
  ),
  ...typedOn(
    'en-GB',
    '2027-01-31',
    `
      Rent on the 30th at 9am | 2027-03-30 09:00
      In a month, 10:00: MOT | 2027-02-28 10:00
    `,
  ),
  ...typedOn(
    'en-IN',
    '2027-01-04',
    `
      School fees 10/2 10:00 | 2027-02-10 10:00
    `,
  ),
  ...typedOn(
    'en-CA',
    '2027-01-04',
    `
      Dentist 2027-01-22 3pm | 2027-01-22 15:00
    `,
  ),
  ...typedOn(
    'en-US',
    '2026-03-04',
    `
      Call mum tommorow 9am | 2026-03-05 09:00
      Dentist tomorrow, at the mall 18:00 to 19:00 | 2026-03-05 18:00
      17 – 18:30 football | - 17:00
      Lunch 11–1pm tomorrow | 2026-03-05 11:00
      Platform 3 - 10:30 | - 10:30
      Lunch the day after tomorrow at noon | 2026-03-06 12:00
      dentist fri 11am | 2026-03-06 11:00
      dentist next wed 10-11am | 2026-03-11 10:00
      11am: dentist, thurs | 2026-03-05 11:00
      11am, tues | 2026-03-10 11:00
      9am rent on the 1st | 2026-04-01 09:00
      11am sun cream | - 11:00
      Watch the sun at noon | - 12:00
      The 5th floor at noon | - 12:00
      Wednesday | 2026-03-04 -
      next Wednesday | 2026-03-11 -
      4 March | 2026-03-04 -
      3 March | 2027-03-03 -
      Feb 31 | 2027-03-03 -
      The sun is out and we sat | - -
      You may 5 times | - -
      March 29, 2025 | over
    `,
  ),
];
