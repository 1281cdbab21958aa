// The import rules. Each prevents a fault that can't be seen in a single file.
const PURE = '^src/(model|sharing|smart)/';

// The folders of `src`. Each may import from those before it, and from none after it.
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

// The playful folders. They can be removed by deleting them, with their lines in these files.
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

// Folders whose code mostly runs in the background, and their files that run when the user presses a button. Only these
// may open a dialog.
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
    comment: `src${base}/${room} must not depend on folders that are built on it.`,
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
      comment: 'So the playful folders can be removed by editing a few lists.',
      severity: 'error',
      from: { path: '^src/', pathNot: [PLAYFUL, `^src/(${LISTS_OF_PLAYFUL.join('|')})\\.tsx?$`] },
      to: { path: PLAYFUL },
    },
    {
      name: 'only-settings-name-the-playful-rules',
      comment: 'Only the settings store the state of games.',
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
      comment: 'In a cycle, one file runs before the exports that it needs are defined.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['type-only'] } },
    },
    {
      name: 'pure-code-stays-pure',
      comment: 'Rules run without a screen, a store or a platform: pass them what they need.',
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
      comment: 'Two connections would overwrite each other’s changes.',
      severity: 'error',
      from: { path: '^src/', pathNot: '^src/(storage|platform/database|testing)/' },
      to: { path: '^src/platform/database/' },
    },
    {
      name: 'notes-leave-through-services-that-ask',
      comment:
        'These services take a permit. Calling the packages directly would bypass the locks.',
      severity: 'error',
      from: {
        path: '^src/',
        pathNot: '^src/platform/(calendar|clipboard|paper|shareFile|shareText)/',
      },
      to: { path: '^node_modules/expo-(calendar|clipboard|mail-composer|print|sharing|sms)/' },
    },
    {
      name: 'no-browser-file-by-name',
      comment: 'The bundler chooses the file of the platform.',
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
