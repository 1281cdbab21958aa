// Which way imports may point. Each rule keeps a fault out that nobody sees in one file.
const PURE = '^src/(model|sharing|smart)/';

// The rooms of the house. Each may use those before it, and none after it.
const ROOMS = [
  'model',
  'platform',
  'sharing',
  'smart',
  'state',
  'import',
  'theme',
  'ui',
  'voice',
  'brand',
  'backdrops',
  'storage',
  'people',
  'print',
  'surfaces',
  'play',
  'game',
  'editor',
  'screens',
  'shell',
  'gallery',
  'app',
];

// The folders of the editor, in the same way.
const EDITOR = [
  'edits',
  'field',
  'reading',
  'drag',
  'rows',
  'segments',
  'actions',
  'card',
  'toolbar',
  'column',
];

// What is there for fun alone, and could be taken out by deleting it with its lines in these lists.
const PLAYFUL = '^src/(backdrops|game|play)/';
const LISTS_OF_PLAYFUL = [
  'screens/today/(AroundNotes|BelowNotes|BehindNotes|OverNotes|todayLists)',
  'screens/TabHeader',
  'screens/settings/SettingsScreen',
  'editor/(card/CornerSticker|segments/list/OffTick)',
  'shell/(AppShell|enter|jobs|later/backgroundJobs|tabs/OverTabs)',
  'gallery/(BackdropsSheet|PlaySheet)',
  'app/settings/(crazy-widgets|trophies)',
];
const PLAYFUL_RULES = '^src/model/(game|play)/';

// Rooms in which much runs by itself, and what a button there calls, whose questions are awaited.
const BY_ITSELF = '^src/(storage|people|surfaces|play|game|editor/edits|shell)/';
const PRESSED = [
  'storage/backup/offerPreferences',
  'surfaces/(appLock/toggleLock|arrivals/scanPaper|lockScreen/putOnLockScreen)',
  'surfaces/(notices/wantNotices|pageLock/askOwner)',
  'play/settings/setCrazy',
  'game/developer/\\w+',
  'editor/edits/takePhotos',
  'shell/SaveFailedBanner',
];

const oneWay = (base, rooms) =>
  rooms.slice(0, -1).map((room, index) => ({
    name: `${room}-comes-first`,
    comment: `Whoever reads src${base}/${room} needs to know only what it is built on.`,
    severity: 'error',
    from: { path: `^src${base}/${room}/`, pathNot: '\\.test\\.tsx?$' },
    to: { path: `^src${base}/(${rooms.slice(index + 1).join('|')})/` },
  }));

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    ...oneWay('', ROOMS),
    ...oneWay('/editor', EDITOR),
    // Today is a day with more around it.
    ...oneWay('/screens', ['days', 'today']),
    {
      name: 'only-lists-name-the-playful-side',
      comment: 'Whoever wants it calm, or wants it gone, finds all of it in a few lists.',
      severity: 'error',
      from: { path: '^src/', pathNot: [PLAYFUL, `^src/(${LISTS_OF_PLAYFUL.join('|')})\\.tsx?$`] },
      to: { path: PLAYFUL },
    },
    {
      name: 'only-settings-name-the-playful-rules',
      comment: 'What a game keeps is one setting among others, and nobody else looks into it.',
      severity: 'error',
      from: {
        path: '^src/',
        pathNot: [
          PLAYFUL,
          PLAYFUL_RULES,
          '^src/model/settings',
          '^src/gallery/PlaySheet',
          '^src/testing/game',
        ],
      },
      to: { path: PLAYFUL_RULES },
    },
    {
      name: 'no-cycles',
      comment: 'Files in a circle load in an order nobody chose, and one of them sees nothing.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['type-only'] } },
    },
    {
      name: 'pure-code-stays-pure',
      comment: 'Rules run without a screen, a store or a phone; they take what they need.',
      severity: 'error',
      from: { path: PURE, pathNot: '\\.test\\.tsx?$' },
      to: {
        path: '^src/(?!model/|sharing/|smart/|testing/)|^node_modules/(react|react-native|expo)',
      },
    },
    {
      name: 'no-dialog-takes-the-focus-by-itself',
      comment:
        'It would take the letters that the user types. Use `ui/dialog/afterWriting`, or add the file to PRESSED.',
      severity: 'error',
      from: {
        path: BY_ITSELF,
        pathNot: ['\\.test\\.tsx?$', `^src/(${PRESSED.join('|')})\\.tsx?$`],
      },
      to: { path: '^src/ui/dialog/dialog\\.ts$' },
    },
    {
      name: 'only-storage-opens-the-database',
      comment: 'Two writers of the notes would undo each other.',
      severity: 'error',
      from: { path: '^src/', pathNot: '^src/(storage|platform/database|testing)/' },
      to: { path: '^src/platform/database/' },
    },
    {
      name: 'notes-leave-through-services-that-ask',
      comment: 'These take a permit. Whoever went around them would go around the locks, too.',
      severity: 'error',
      from: {
        path: '^src/',
        pathNot: '^src/platform/(calendar|clipboard|paper|shareFile|shareText)/',
      },
      to: { path: '^node_modules/expo-(calendar|clipboard|mail-composer|print|sharing|sms)/' },
    },
    {
      name: 'no-browser-file-by-name',
      comment: 'The bundler picks the file of the place it builds for.',
      severity: 'error',
      from: { path: '^src/' },
      to: { path: '\\.web\\.tsx?$', dependencyTypesNot: ['type-only'] },
    },
    {
      name: 'tests-and-scripts-stay-outside',
      comment: 'What only tests and scripts need must not reach a phone.',
      severity: 'error',
      from: { path: '^src/', pathNot: '\\.test\\.tsx?$|^src/testing/' },
      to: { path: '^(backend|e2e|scripts|src/testing)/|\\.test\\.tsx?$' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.tsx', '.js', '.json'] },
  },
};
