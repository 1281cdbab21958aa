// The encodings in which older programs wrote each language, and the letters by which to recognise it. Those
// that English has, too, tell nothing.

export type Language = {
  /** As phones name it. */
  readonly language: string;
  /** The likeliest comes first. */
  readonly charsets: readonly string[];
  /** The usual letters, in lower case. */
  readonly usual: string;
  /** The rarer characters of the script, and roughly their number. */
  readonly rare?: RegExp;
  readonly rareLetters?: number;
};

const WESTERN = ['windows-1252', 'macintosh'];
const CENTRAL = ['windows-1250', 'iso-8859-2'];
const HAN = /[\u3000-\u303f\u4e00-\u9fa5\uff00-\uff60]/;

/** Its only accents are those of names and loanwords. */
export const ENGLISH: Language = { language: 'en', charsets: WESTERN, usual: 'éèêëïöôüçñ' };

export const LANGUAGES: readonly Language[] = [
  ENGLISH,
  { language: 'de', charsets: WESTERN, usual: 'äöüß' },
  { language: 'fr', charsets: WESTERN, usual: 'éèàêçâîôûùëïœ' },
  { language: 'es', charsets: WESTERN, usual: 'áéíóúñü' },
  { language: 'pt', charsets: WESTERN, usual: 'ãáâàçéêíõóôú' },
  { language: 'it', charsets: WESTERN, usual: 'àèéìòù' },
  { language: 'sv', charsets: WESTERN, usual: 'åäöéæø' },
  { language: 'is', charsets: WESTERN, usual: 'áðéíóúýþæö' },
  // Several at once, as recipes, menus and lists of addresses have them.
  { language: 'mul', charsets: WESTERN, usual: 'äöüßéèàêçâîôûùëïœáíóúñãõìòåæøýðþ' },
  { language: 'pl', charsets: CENTRAL, usual: 'ąćęłńóśźż' },
  { language: 'cs', charsets: CENTRAL, usual: 'áčďéěíňóřšťúůýž' },
  { language: 'sk', charsets: CENTRAL, usual: 'áäčďéíĺľňóôŕšťúýž' },
  { language: 'hu', charsets: CENTRAL, usual: 'áéíóöőúüű' },
  { language: 'hr', charsets: CENTRAL, usual: 'čćđšž' },
  { language: 'ro', charsets: CENTRAL, usual: 'ăâîşţ' },
  { language: 'tr', charsets: ['windows-1254'], usual: 'çğıöşüâî' },
  { language: 'lt', charsets: ['windows-1257'], usual: 'ąčęėįšųūž' },
  { language: 'lv', charsets: ['windows-1257'], usual: 'āčēģīķļņšūž' },
  {
    language: 'ru',
    charsets: ['windows-1251', 'koi8-r'],
    usual: 'оеаинтсрвл',
    rare: /[\u0430-\u045f\u0491]/,
    rareLetters: 25,
  },
  {
    language: 'el',
    charsets: ['windows-1253'],
    usual: 'αοιετσνηυρ',
    rare: /[\u0390\u03ac-\u03ce]/,
    rareLetters: 25,
  },
  {
    language: 'he',
    charsets: ['windows-1255'],
    usual: 'יוהלארתבשמ',
    rare: /[\u05d0-\u05ea]/,
    rareLetters: 17,
  },
  {
    language: 'ar',
    charsets: ['windows-1256'],
    usual: 'اليمونترب',
    rare: /[\u0600-\u06ff]/,
    rareLetters: 40,
  },
  {
    language: 'th',
    charsets: ['windows-874'],
    usual: 'านรอกเงมยลวด่้ีิัะ',
    rare: /[\u0e00-\u0e7f]/,
    rareLetters: 50,
  },
  {
    language: 'ja',
    charsets: ['shift_jis', 'euc-jp'],
    usual: 'の、。にはをとがでたしてるなもいっれらかさりこあまどよきンスルトラリアイクーレテドシジ',
    rare: /[\u3000-\u30ff\u4e00-\u9fa5\uff00-\uff60]/,
    rareLetters: 2500,
  },
  {
    language: 'zh',
    charsets: ['gb18030'],
    usual: '的一是不了在人有我他这中大来上国个到说们为子和你地出道也时年得就那要下以生会，。、',
    rare: HAN,
    rareLetters: 6000,
  },
  {
    language: 'zh',
    charsets: ['big5'],
    usual: '的一是不了在人有我他這中大來上國個到說們為子和你地出道也時年得就那要下以生會，。、',
    rare: HAN,
    rareLetters: 6000,
  },
  {
    language: 'ko',
    charsets: ['euc-kr'],
    usual: '이다는을의에가하고지은로도를사한기대자인어정리시수',
    rare: /[\uac00-\ud7a3]/,
    rareLetters: 2300,
  },
];
