// Which way imports may point. Each rule keeps a fault out that nobody sees in one file.
const PURE = '^src/(model|smart)/(?!store/)';

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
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
        path: '^src/(?!model/|smart/|testing/)|^src/model/store/|^node_modules/(react|react-native|expo)',
      },
    },
    {
      name: 'routes-are-the-top',
      comment: 'A route only points to a screen; nothing depends on where a screen hangs.',
      severity: 'error',
      from: { path: '^src/', pathNot: '^src/app/' },
      to: { path: '^src/app/' },
    },
    {
      name: 'platform-knows-no-feature',
      comment:
        'A service of the phone serves every feature, so it imports nothing of ours but rules.',
      severity: 'error',
      from: { path: '^src/platform/' },
      to: { path: '^src/(?!platform/|model/)|^src/model/store/' },
    },
    {
      name: 'only-storage-opens-the-database',
      comment: 'Two writers of the notes would undo each other.',
      severity: 'error',
      from: { path: '^src/', pathNot: '^src/(storage|platform/database|testing)/' },
      to: { path: '^src/platform/database/' },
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
      to: { path: '^(e2e|scripts|src/testing)/|\\.test\\.tsx?$' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.tsx', '.js', '.json'] },
  },
};
