// How everything printed looks. Measures are in points, as printers count. The `break-` rules keep together
// what must not be split between two sheets.

import type { PaperSize } from '@/platform/paper/types';

const ACCENT = '#2563EB';

/** What all printed documents share: type, and the look of each kind of segment. */
const SEGMENTS = `
* { box-sizing: border-box; }
html { -webkit-print-color-adjust: exact; print-color-adjust: exact; }
body {
  margin: 0;
  padding: 0 1pt; /* Printers cut off what lies on the edge, such as the line of a table. */
  color: #111827;
  font-family: 'Geist Mono', ui-monospace, Menlo, monospace;
  overflow-wrap: anywhere;
}
/* Each text runs the way it is read, whatever stands around it. */
h1, h2, h3, h4, p, li, td, th, cite, figcaption, li > span, .meta { unicode-bidi: plaintext; }
/* The writing font lacks the letters of scripts that are read from the right. All lines of such a text begin
   there, also those with only a number or an address. */
[dir='rtl'] { font-family: sans-serif; text-align: right; }
h1, h2, h3, h4 { break-after: avoid; break-inside: avoid; text-wrap: pretty; }
/* Only rows of photos stand in a section itself, and each of them may be the last on its sheet. */
section { orphans: 1; widows: 1; }
p, td { orphans: 3; widows: 3; }
li, tr, figure, svg, blockquote, .callout { break-inside: avoid; }
li { orphans: 3; widows: 3; }
/* What leads to a list stays with it, and the last row is never alone. */
li:first-child:not(:last-child), tbody tr:first-child:not(:last-child) { break-after: avoid; }
li:last-child:not(:first-child), tr:last-child:not(:first-child) { break-before: avoid; }
ul { padding: 0; padding-inline-start: 18pt; }
ol { padding: 0; padding-inline-start: 4ch; }
.hundreds { padding-inline-start: 5ch; }
a { color: ${ACCENT}; text-decoration: none; }
mark { background: #FEF08A; color: inherit; border-bottom: 0.75pt solid #CA8A04; }
code { font: inherit; background: #F3F4F6; padding: 0 2pt; border-radius: 2pt; }
.two { columns: 2; column-gap: 16pt; break-inside: avoid; }
.two.long { break-inside: auto; }
.muted { color: #6B7280; }
.check { list-style: none; padding: 0; }
.check li { display: flex; }
.check .box { flex: none; border: 1.2pt solid #9CA3AF; border-radius: 50%; text-align: center; }
.check .done { color: #6B7280; }
.check .done .box { border-color: ${ACCENT}; color: ${ACCENT}; }
.check .done .box + span { text-decoration: line-through #DC2626; }
table { border-collapse: collapse; width: 100%; }
td, th { text-align: start; vertical-align: top; text-wrap: pretty; }
[dir='rtl'] :is(td, th) { text-align: right; }
.timeline .k { width: 1%; white-space: nowrap; color: ${ACCENT}; font-weight: 600; }
.timeline .words { white-space: normal; min-width: 110pt; }
.amounts td:last-child, .n { width: 1%; text-align: end; white-space: nowrap; }
.amounts td:last-child { padding-inline-end: 0; }
.amounts tr + tr td { border-top: 0.5pt solid #E5E7EB; }
.amounts .total td { unicode-bidi: normal;  border-top: 1.5pt solid ${ACCENT}; font-weight: 700; padding-top: 4pt; }
.grid { font-size: calc(var(--size, 1) * 1em); }
.grid td, .grid th { border: 0.75pt solid #D1D5DB; min-width: 4.9em; overflow-wrap: break-word; }
.grid .text { min-width: 10.8em; }
.grid .tall { break-inside: auto; }
.grid.close td, .grid.close th { min-width: 0; padding-inline: 3pt; }
.whole, a[href^='tel:'] { white-space: nowrap; }
.grid.tight td, .grid.tight th { min-width: 0; overflow-wrap: anywhere; }
.tight .whole, .tight a[href^='tel:'] { white-space: normal; }
.grid th { background: #F3F4F6; }
/* An empty row is high enough to be filled in by hand. */
.grid .blank td { height: 24pt; }
.callout {
  display: flex;
  gap: 8pt;
  padding: 8pt 10pt;
  margin-bottom: 6pt;
  border: 0.75pt solid #F3E3A1;
  border-radius: 8pt;
  background: #FEF7D6;
}
.callout p:last-child { margin-bottom: 0; }
.bang { color: #A16207; font-weight: 700; }
.columns { display: flex; gap: 16pt; }
.columns > div { flex: 1; min-width: 0; }
blockquote { margin: 0 0 6pt; border-inline-start: 3pt solid ${ACCENT}; padding-inline-start: 10pt; }
blockquote p:last-of-type { margin-bottom: 2pt; }
cite { display: block; color: #6B7280; font-style: normal; }
hr { border: 0; border-top: 0.75pt solid #D1D5DB; margin: 10pt 0; break-after: avoid; }
.sketch {
  display: block;
  width: 100%;
  max-height: 200mm;
  margin: 8pt 0;
  border: 0.75pt solid #E5E7EB;
  border-radius: 8pt;
}
.photo { display: inline-block; vertical-align: top; margin: 8pt 0; margin-inline-end: 6pt; }
/* Three of them, with their words, stand on one sheet, and two or more side by side. */
.photo img { display: block; max-width: 100%; max-height: 184pt; border-radius: 8pt; }
.photo:not(.wide):has(+ .photo) img, .photo + .photo:not(.wide) img { max-width: 244pt; }
/* A photo that is gone leaves its frame. */
.photo img[src=''] { display: none; }
.photo:has(img[src=''])::before {
  content: '';
  display: block;
  width: 120pt;
  height: 90pt;
  border: 0.75pt dashed #9CA3AF;
  border-radius: 8pt;
}
figcaption { contain: inline-size; margin-top: 4pt; font-size: 9pt; color: #6B7280; break-before: avoid; }
footer { color: #9CA3AF; text-align: center; break-before: avoid; }
`;

/** The look of a page of notes. */
export const CSS = `
@page { margin: 18mm 16mm; }
${SEGMENTS}
body { font-size: 11pt; line-height: 1.5; }
.head { margin-bottom: 14pt; padding-bottom: 10pt; border-bottom: 2px solid ${ACCENT}; break-after: avoid; }
h1 { margin: 0 0 4pt; font-size: 22pt; line-height: 1.2; }
.meta { margin: 0 0 2pt; color: #6B7280; }
/* A note stays whole, unless it would leave half a sheet empty before it. */
section { margin-bottom: 14pt; break-inside: avoid-page; }
section.long { break-inside: auto; }
h2 { margin: 16pt 0 6pt; font-size: 15pt; }
h3 { margin: 12pt 0 4pt; font-size: 12pt; }
h4 { margin: 0 0 4pt; font-size: 11pt; }
.block-title { margin-top: 0; color: ${ACCENT}; }
p { margin: 0 0 6pt; }
ul, ol, table { margin: 0 0 6pt; }
.check li { gap: 8pt; }
.check .box { width: 10pt; height: 10pt; margin-top: 3.2pt; font-size: 7pt; line-height: 7.6pt; }
td, th { padding: 2pt 0; padding-inline-end: 8pt; }
.grid td, .grid th { padding: 4pt 6pt; }
footer { margin-top: 24pt; font-size: 8pt; }
`;

/** What makes a page of notes take up a fifth less. */
export const SMALLER = `
body { font-size: 10pt; line-height: 1.4; }
.head { margin-bottom: 10pt; padding-bottom: 6pt; }
section { margin-bottom: 9pt; }
p, ul, ol, table { margin-bottom: 4pt; }
.check .box { margin-top: 2pt; }
.photo { margin-block: 4pt; }
.photo img { max-height: 160pt; }
footer { margin-top: 10pt; }
`;

/** The look of a call sheet, which is read at arm's length and in the rain. */
export const callSheetCss = (paper: PaperSize): string => `
@page { size: ${paper === 'Letter' ? 'letter' : 'A4'}; margin: 14mm; }
${SEGMENTS}
body { font-size: 10pt; line-height: 1.45; }
.top {
  display: flex;
  justify-content: space-between;
  align-items: flex-end;
  gap: 16pt;
  margin-bottom: 12pt;
  padding-bottom: 10pt;
  border-bottom: 2.5pt solid ${ACCENT};
}
h1 { margin: 0; font-size: 22pt; line-height: 1.15; }
.day { margin-top: 3pt; color: #4B5563; }
.top .call { flex: none; max-width: 50%; text-align: end; }
.top .k { color: ${ACCENT}; font-size: 9pt; font-weight: 700; letter-spacing: 1.5pt; }
.top .t { font-size: 30pt; font-weight: 700; line-height: 1; }
.cards { display: flex; gap: 8pt; margin-bottom: 12pt; }
.card {
  flex: 1;
  min-width: 0;
  padding: 8pt 10pt;
  border: 0.75pt solid #D1D5DB;
  border-radius: 8pt;
}
.card h4 {
  margin: 0 0 4pt;
  color: ${ACCENT};
  font-size: 8pt;
  letter-spacing: 1pt;
  text-transform: uppercase;
}
.card p { margin: 0 0 3pt; }
.card .two { columns: 1; }
.together { white-space: nowrap; }
.part { display: inline-block; text-wrap: balance; }
h2 { margin: 12pt 0 5pt; font-size: 12pt; }
h3 { margin: 8pt 0 3pt; color: ${ACCENT}; font-size: 10.5pt; }
h4 { margin: 0 0 3pt; font-size: 10pt; }
p, ul, ol { margin: 0 0 5pt; }
table { margin: 0 0 6pt; }
td, th { padding: 2pt 0; padding-inline-end: 8pt; }
/* A call sheet has smaller type than a page, so its tables have room for more. */
.grid { font-size: min(1em, var(--size, 1) * 1.12em); }
.grid td, .grid th { padding: 3pt 6pt; }
.grid .k { width: 1%; white-space: nowrap; color: ${ACCENT}; font-weight: 700; }
.grid .words { white-space: normal; min-width: 100pt; }
.grid .call td { background: #EBF1FD; }
.check li { gap: 6pt; }
.check .box { width: 9pt; height: 9pt; margin-top: 2.8pt; border-width: 1pt; font-size: 6pt; line-height: 7pt; }
section { margin-bottom: 8pt; break-inside: avoid-page; }
section.long { break-inside: auto; }
footer { margin-top: 18pt; font-size: 7.5pt; }
`;

/** What a book of days adds to the look of its pages. */
export const BOOK_CSS = `
@page { @bottom-center { content: counter(page); color: #9CA3AF; font-size: 8pt; } }
.cover {
  display: flex;
  flex-direction: column;
  align-items: center;
  justify-content: center;
  height: 240mm;
  text-align: center;
  break-after: page;
}
.cover h1 { margin-bottom: 8pt; font-size: 34pt; }
.sub { color: #6B7280; font-size: 12pt; }
.mark { margin-top: 18pt; color: ${ACCENT}; font-size: 14pt; }
.day {
  margin: 22pt 0 8pt;
  padding-bottom: 4pt;
  border-bottom: 0.75pt solid #E5E7EB;
  font-size: 14pt;
}
.day:first-child, .cover + .day { margin-top: 0; }
section { margin-bottom: 12pt; }
.part-title { color: ${ACCENT}; margin-bottom: 12pt; font-size: 20pt; break-before: page; }
.page + .page { break-before: page; }
`;
