import { describe, expect, it } from 'vitest';
import { mapsHref, parseInline } from './inlineLinks';

/** The links of a text, as `kind: text` and, where it differs, the address a tap opens. */
const links = (raw: string) =>
  parseInline(raw).flatMap(({ text, link }) => {
    if (!link) return [];
    return link.href === text ? `${link.kind}: ${text}` : `${link.kind}: ${text} > ${link.href}`;
  });

describe('links in a text', () => {
  it.each([
    ['See https://example.com/a(b).', 'url: https://example.com/a(b)'],
    ["'https://example.com/d'or'", "url: https://example.com/d'or"],
    ['(https://example.com/a_(b)/c?d=(1))', 'url: https://example.com/a_(b)/c?d=(1)'],
    ['(www.example.com/a)!', 'url: www.example.com/a > https://www.example.com/a'],
    ['Www.example.com', 'url: Www.example.com > https://Www.example.com'],
    [
      'Write to ann.b+c@mail.example.com!',
      'email: ann.b+c@mail.example.com > mailto:ann.b+c@mail.example.com',
    ],
    ['+44 (0)20 7946-0958', 'phone: +44 (0)20 7946-0958 > tel:+442079460958'],
    ['(030) 1234567', 'phone: 030) 1234567 > tel:0301234567'],
    ['06.12.34.56.78', 'phone: 06.12.34.56.78 > tel:0612345678'],
    ['0171 2345678 14:30', 'phone: 0171 2345678 > tel:01712345678'],
    ['12345678', 'phone: 12345678 > tel:12345678'],
    ['0 800 12 34 56', 'phone: 0 800 12 34 56 > tel:0800123456'],
    ['+33 6 1 2345678', 'phone: +33 6 1 2345678 > tel:+33612345678'],
    ['Order pizza 030 1234567', 'phone: 030 1234567 > tel:0301234567'],
    ['Ann (work number): 030 1234567', 'phone: 030 1234567 > tel:0301234567'],
    ['123456789012', 'code: 123456789012'],
    ['20-33-44 12345678', 'code: 20-33-44 12345678'],
    ['IBAN DE89370400440532013000', 'code: DE89370400440532013000'],
    ['Booking X7-KQ2P', 'code: X7-KQ2P'],
    ['Meet at 12b O’Connell Park St. at 5', 'address: 12b O’Connell Park St.'],
    ['**12 King Street**', 'address: 12 King Street'],
  ])('%j', (raw, expected) => {
    expect(links(raw)).toEqual([expected]);
  });

  it.each([
    '12345678901234567890'.replace(/(.{4})/g, '$1 ').trim(),
    'a1234567890',
    '030/12345678',
    'PASSWORD, abc1234, 9AM-5PM',
    '12 KING STREET, 12 king street',
    'Doctor 10:30 Hill Street, 9.15 King Road',
    'ISBN 978-3-16-148410-0, Customer number: 12345678',
    'Server 192.168.1.10',
    'Lottery 4 8 15 16 23 42',
    'Won 21-15 15-21 15-12',
    'Order #12345678, Wi-Fi password: 20272027',
    'Meet at 48.137154, 11.576124',
    '12.500.000',
    'A house for 12.500.000 €, rent Rp 12.500.000, boat 10 250 000 kr',
    'Password 4821-9931-xKz-0042',
    'Boards 2400\n1160 360\n720',
    'Top\t1\t2400\t380',
    'Shelf 2400 380 22, panel 2440 1220 mm',
    '`https://example.com`',
    'www. and http://',
  ])('%j has none', (raw) => {
    expect(links(raw)).toEqual([]);
  });

  it('are never made of dates and times', () => {
    const dates = ['2026-03-05', '05.03.2026', '5-3-26', '05/03/2026', '2026', 'Gate 12 5.3.2026'];
    const times = [
      '',
      ' 14:30',
      ' 9.30',
      ' 09.00-17.00',
      ' 14.30 - 16.00',
      ' - 07.03.2026',
      '-2027',
    ];
    const texts = dates.flatMap((date) => times.map((time) => date + time));
    expect(texts.filter((text) => links(text).length > 0)).toEqual([]);
  });

  it('leave the text around them and its style as they are', () => {
    expect(parseInline('~~Call 12345678 now~~ `a`')).toEqual([
      { text: 'Call ', style: 'strike' },
      { text: '12345678', style: 'strike', link: { kind: 'phone', href: 'tel:12345678' } },
      { text: ' now', style: 'strike' },
      { text: ' ' },
      { text: 'a', style: 'code' },
    ]);
  });

  it('lead to the maps', () => {
    expect(mapsHref(' 12  King\nSt ')).toBe('geo:0,0?q=12%20King%20St');
  });
});
