import { describe, expect, test } from 'vitest';
import type { ImportNode, ImportSource } from '@/import/importDoc';
import { decodeEntities } from '@/model/text/decodeEntities';
import { growsEvenly } from '@/testing/growsEvenly';
import { htmlToDoc } from './htmlToDoc';
import { isoDuration } from './isoDuration';

const source: ImportSource = { type: 'link', name: 'example.com', url: 'https://example.com/a' };
const nodes = (html: string) => htmlToDoc(html, source).nodes;
const para = (text: string): ImportNode => ({ type: 'para', text });
const list = (...items: string[]): ImportNode => ({ type: 'list', ordered: false, items });

const dataOf = (...blocks: unknown[]) =>
  blocks.map((block) => `<script type="application/ld+json">${JSON.stringify(block)}</script>`);
const recipeOf = (...blocks: unknown[]) => htmlToDoc(dataOf(...blocks).join(''), source).recipe;

test('decodes known entities, and leaves others as they are', () => {
  expect(decodeEntities('&aring;&Ouml;&ccaron;&oslash;&Oslash;&szlig; &Prime;&frac23;')).toBe(
    'åÖčøØß ″⅔',
  );
  expect(decodeEntities('&AMP; &#233;&#xE9; &frac12; &#0; &#x110000; &#xd83d; &what; &')).toBe(
    '& éé ½ &#0; &#x110000; &#xd83d; &what; &',
  );
});

test.each([
  ['PT1H30M', '1 hr 30'],
  ['PT90M', '90 min'],
  ['P1DT2H', '26 hr'],
  ['PT1H0M', '1 hr'],
  ['pt20m', '20 min'],
  ['PT45S', undefined],
  ['P0Y0M0DT0H40M0S', '40 min'],
  ['45 minutes', '45 minutes'],
  [' ', undefined],
])('reads the duration %j as %j', (text, read) => {
  expect(isoDuration(text)).toBe(read);
});

describe('htmlToDoc', () => {
  test('keeps a menu of dishes and the tables in figures, but no navigation menu', () => {
    const dishes = ['Soup of the day 5 €', 'Trout with almonds 19 €', 'Plum cake 4 €'].join(', ');
    const html = `<section id="menu"><h2>Our menu <a href="#menu">¶</a></h2><p>${dishes.repeat(4)}</p></section>
      <div class="menu"><a href="/">Home</a> <a href="/where">${'Where we are '.repeat(20)}</a></div>
      <figure class="wp-block-table"><table><tr><td>Monday</td><td>closed</td></tr></table></figure>
      <figure><img src="a.jpg"><figcaption>Our cook</figcaption></figure>`;
    expect(nodes(html)).toEqual([
      { type: 'heading', level: 1, text: 'Our menu' },
      para(dishes.repeat(4)),
      { type: 'table', rows: [['Monday', 'closed']] },
    ]);
  });

  test('keeps table cells in their columns next to merged cells', () => {
    const html = `<table><tr><th colspan="99">Prices<tr><td rowspan=2>Tea<td>small<td>2 €
      <tr><td>large<td>3 €<tr><td colspan="2">Total<td>5 €</table>`;
    expect(nodes(html)).toEqual([
      {
        type: 'table',
        rows: [['Prices'], ['Tea', 'small', '2 €'], ['', 'large', '3 €'], ['Total', '', '5 €']],
      },
    ]);
  });

  test('breaks lines like a browser', () => {
    const html = `<p>We meet at\n  the lake<br>at nine</p><dl><dt>Tea</dt>\n<dd>with\nmilk</dd></dl>
      <ul><li>Boots and\nsocks</li></ul><pre>one\n  two</pre>`;
    expect(nodes(html)).toEqual([
      para('We meet at the lake\nat nine'),
      para('Tea\nwith milk'),
      list('Boots and socks'),
      para('one\ntwo'),
    ]);
  });

  test('adds no space after a link or a bold word', () => {
    const html = `<h1>C#<a href="#c">#</a></h1><p><b>O</b>nce to <a href="/l">Lisbon</a>, then <i>Porto</i><svg><path/></svg>.
      The <a>hotel</a>&rsquo;s<!-- --> garden</p><ul><li>Milk, <em>2 l</em>!</li></ul>`;
    expect(nodes(html)).toEqual([
      { type: 'heading', level: 1, text: 'C#' },
      para('Once to Lisbon, then Porto. The hotel’s garden'),
      list('Milk, 2 l!'),
    ]);
  });

  test('reads the article of a page without navigation, ads and comments', () => {
    const html = `<!doctype html><html><head>
      <title>Pies &amp; more</title>
      <meta content="Grandma's pies" property="og:title"></head>
      <body class="page"><nav><ul><li>Home</ul></nav>
      <article>
        <div class="site-header"><p>Ad</p></div><div class="subnav"><p>Stays</p></div>
        <script>if (a<b) document.write("<p>No</p>")</script><!-- <p>No</p> -->
        <h2 data-if="a>b">Filling</h2><h5>Apples</h5><h3></h3>
        <p class='x'>Salt &amp; sugar<br/>at 180&deg; &ndash; &lt;b&gt; 1 < 2</p>
        <ol><li>Peel<li>Cut</li><li> </li></ol>
        <table><tr><th>Size<th>Time<tr><td></td><td>1 h</td></tr><tr><td></td></tr></table>
      </article><article><p>Next one</p></article></body></html>`;
    expect(htmlToDoc(html, source)).toEqual({
      source,
      title: "Grandma's pies",
      nodes: [
        para('Stays'),
        { type: 'heading', level: 1, text: 'Filling' },
        { type: 'heading', level: 3, text: 'Apples' },
        para('Salt & sugar\nat 180° – <b> 1 < 2'),
        { type: 'list', ordered: true, items: ['Peel', 'Cut'] },
        {
          type: 'table',
          rows: [
            ['Size', 'Time'],
            ['', '1 h'],
          ],
        },
      ],
    });
  });

  test('reads the ticks of a list', () => {
    const html = `<ul><li><input class="checked box" type="checkbox"> Tickets</li>
      <li><label><input type=checkbox checked>Passport</label></li>
      <li role="checkbox" aria-checked="true">Map</li><li>Snacks</li></ul>`;
    const items = ['Tickets', 'Passport', 'Map', 'Snacks'];
    expect(nodes(html)).toEqual([
      { type: 'list', ordered: false, items, done: [false, true, true, false] },
    ]);
  });

  test('reads nested lists and unclosed paragraphs', () => {
    expect(nodes('<ul><li>a<ul><li>b</li></ul></li><li>c</li></ul>')).toEqual([
      list('a', 'b', 'c'),
    ]);
    expect(nodes('<p>One<p>Two<ul><li>a</ul><p>Three')).toEqual([
      para('One'),
      para('Two'),
      list('a'),
      para('Three'),
    ]);
  });

  const words = 'The dough rests for an hour in a cool place, and longer if it likes.';
  const teaser = '<article><h3>More pies</h3><p>Ten of them</p></article>';
  test.each<[where: string, html: string, texts: string[]]>([
    ['in a form', `<form><input><p>${words}</p><button>Go</button></form>`, [words]],
    ['beside a form', `<p>${words}</p><form><p>Get our letter</p></form>`, [words]],
    ['under a teaser', `${teaser}<article><p>${words}</p></article>`, [words]],
    ['of all chapters', '<article><p>One</p></article>'.repeat(3), ['One', 'One', 'One']],
    ['beside a teaser', `${teaser}<main><p>${words}</p></main>`, [words]],
    [
      'in boxes',
      `<div><a>Home</a> | <a>Shop</a></div><div>Stir</div><div><b>Eat</b></div>`,
      ['Stir', 'Eat'],
    ],
    [
      'between paragraphs',
      `<p>Stir</p>${words}<div>12 likes</div><p>${words}</p>`,
      ['Stir', words, words],
    ],
  ])('finds the text %s', (_, html, texts) => {
    expect(nodes(`<body>${html}</body>`)).toEqual(texts.map(para));
  });

  test.each([
    '<nav>',
    '<p>',
    '<ul><ul></ul>',
    '<a ="',
    "<a b='>",
    '<!--',
    '<script>',
    '</ul',
    '<div class="nav"',
    '<table><tr><td>',
    '<p itemprop="name" itemtype="https://schema.org/Recipe">',
    '&#',
    ' ',
    '<p> ',
    '<br>\n ',
    '<li itemscope itemprop="name">',
  ])('takes linear time for a page of nothing but %j', (piece) => {
    const read = (length: number) =>
      htmlToDoc(`<p>${piece.repeat(length / piece.length)}</p>.`, source);
    expect(growsEvenly(read)).toBe(true);
  });
});

describe('recipes', () => {
  const pie = { '@type': 'Recipe', name: 'Pie', recipeIngredient: ['Flour', '', 2] };

  test('reads all fields of one', () => {
    const recipe = {
      ...pie,
      '@type': ['NewsArticle', 'Recipe'],
      recipeYield: ['Serves: 4', '4 servings'],
      prepTime: 'PT15M',
      cookTime: 'PT1H',
      author: [{ '@type': 'Person', name: 'Ann &amp; Bo' }],
      recipeInstructions: [
        { '@type': 'HowToSection', name: 'Dough', itemListElement: [{ text: 'Mix.' }] },
        'Roll it out! Fill it. Bake.',
        { name: '1) Cool' },
      ],
    };
    expect(recipeOf({ name: 'No recipe' }, { '@graph': [{ mainEntity: recipe }] })).toEqual({
      name: 'Pie',
      ingredients: ['Flour', '2'],
      steps: ['Mix.', 'Roll it out!', 'Fill it.', 'Bake.', 'Cool'],
      yield: '4',
      totalTime: '15 min + 1 hr',
      author: 'Ann & Bo',
      site: 'example.com',
    });
  });

  test.each<[text: string, steps: string[]]>([
    ['1. Mix the flour. 2. Bake for 20 min. 3. Eat', ['Mix the flour.', 'Bake for 20 min.', 'Eat']],
    ['1) Mix\n2) Bake', ['Mix', 'Bake']],
    ['Heat to 200. Then bake.', ['Heat to 200.', 'Then bake.']],
    ['1. Mix. Bake.', ['Mix.', 'Bake.']],
  ])('splits %j into steps', (recipeInstructions, steps) => {
    expect(recipeOf({ ...pie, recipeInstructions })?.steps).toEqual(steps);
  });

  test('reads data with entities encoded twice and invalid line breaks', () => {
    const data = `{"@type":"Recipe","name":"Sm&amp;oslash;r \\"1\\"","recipeInstructions":"Mix
Bake\tit"}`;
    const html = `<script type="application/ld+json">${data}</script>`;
    expect(htmlToDoc(html, source).recipe).toMatchObject({
      name: 'Smør "1"',
      steps: ['Mix', 'Bake it'],
    });
  });

  test.each([
    ['with its whole address as type', '{"@type":"https://schema.org/Recipe",…}'],
    ['with a comma too many', '{"@type":"Recipe",…,}'],
    ['in a comment', '/*<![CDATA[*/ {"@type":"Recipe",…} /*]]>*/'],
  ])('reads data %s, and ingredients in one text', (_, written) => {
    const data = '"name":"Pie","recipeIngredient":"1 egg\\n2 plums","recipeInstructions":["Mix"]';
    const html = `<script type="application/ld+json">${written.replace('…', data)}</script>`;
    expect(htmlToDoc(html, source).recipe).toMatchObject({
      ingredients: ['1 egg', '2 plums'],
      steps: ['Mix'],
    });
  });

  test('uses the first valid one', () => {
    const empty = { '@type': 'Recipe', name: 'Empty' };
    const deep = { a: 1, '@graph': [[[[[[[[{ ...pie, name: 'Deep' }]]]]]]]] };
    expect(recipeOf(empty, deep, pie)?.name).toBe('Pie');
    const deepest = `{"@type":"Recipe","name":${'['.repeat(1e6)}${']'.repeat(1e6)}}`;
    const html = `<script type="application/ld+json">${deepest}</script>${dataOf(pie)}`;
    expect(htmlToDoc(html, source).title).toBe('Pie');
  });

  test('reads one from microdata', () => {
    const html = `<meta property="og:site_name" content="Pies &amp; Co">
      <div itemscope itemtype="http://schema.org/Recipe"><h1 itemprop='Name'>Pie</h1>
      <li itemprop="ingredients">Salt</li><li itemprop="recipeIngredient">Flour</li>
      <p itemprop="recipeInstructions">Mix. Bake.</p><b itemprop="recipeYield">Serves 4</b></div>`;
    expect(htmlToDoc(html, source).recipe).toEqual({
      name: 'Pie',
      ingredients: ['Flour', 'Salt'],
      steps: ['Mix.', 'Bake.'],
      yield: 'Serves 4',
      site: 'Pies & Co',
    });
  });

  test('takes the name of the recipe, not that of a menu or of its author, and each ingredient', () => {
    const html = `<ul itemscope itemtype="http://schema.org/SiteNavigationElement">
        <li itemprop="name">All recipes</li></ul>
      <div itemscope itemtype="https://schema.org/Recipe">
        <div itemprop="author" itemscope><div>By</div> <b itemprop="name">Ana</b></div>
        <h1 itemprop="name">Plum pie</h1>
        <ul itemprop="recipeIngredient"><li>2 eggs</li>
          <li><span>500</span> <span>g</span>
            plums</li></ul>
        <div itemprop="recipeInstructions"><p>Stone the plums.</p><p>Bake.</p></div>
      </div><p itemprop="recipeIngredient">Salt of another</p>`;
    expect(htmlToDoc(html, source).recipe).toMatchObject({
      name: 'Plum pie',
      author: 'By Ana',
      ingredients: ['2 eggs', '500 g plums'],
      steps: ['Stone the plums.', 'Bake.'],
    });
  });

  test.each([
    [['2 eggs\n500 g plums, stoned']],
    ['2 eggs<br>500 g plums, stoned'],
    ['<ul><li>2 eggs</li><li>500 g plums, stoned</li></ul>'],
    [['2 eggs, 500 g plums, stoned']],
  ])('splits the ingredients in %j', (recipeIngredient) => {
    expect(recipeOf({ ...pie, recipeIngredient })?.ingredients).toEqual([
      '2 eggs',
      '500 g plums, stoned',
    ]);
  });
});
