// Checks the Android build as far as possible without Android's own tools: builds the JavaScript bundle, generates the
// native project, and looks for what the plugins must have added to it.
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { checkManifest } from './lib/checkManifest.ts';
import { checkReaderPage } from './lib/checkReaderPage.ts';
import { command } from './lib/command.ts';
import { ROOT } from './lib/paths.ts';
import { Trouble } from './lib/Trouble.ts';

const COPIED = [
  'app.json',
  'package.json',
  'babel.config.js',
  'index.ts',
  'assets',
  'plugins',
  'public',
  'tsconfig.json',
];

/** What the generated files must contain. */
const WANTED: Record<string, readonly (string | RegExp)[]> = {
  'app/build.gradle': [
    "applicationId 'com.vellumary.app'",
    /\n {8}release \{[^}]*signingConfig signingConfigs\.release\n/,
    // The default pattern ignores files that begin with "_", such as the scripts of the page that reads PDF files.
    /ignoreAssetsPattern '(?!.*_\*)/,
  ],
  'gradle.properties': [/^org\.gradle\.jvmargs=.*MaxMetaspaceSize=1536m$/m],
  'app/proguard-rules.pro': ['RoomDatabase { <init>(); }', 'InputMerger { <init>(); }'],
  'app/src/main/res/values/strings.xml': [
    '<string name="app_name">Vellumary</string>',
    /ExpoLocalization_supportsRTL"[^>]*>false</,
  ],
  'app/src/main/java/com/vellumary/app/MainApplication.kt': [
    /^import .*ReactNativeNewArchitectureFeatureFlagsDefaults$/m,
    /loadReactNative\(this\)\s+ReactNativeFeatureFlags\.dangerouslyForceOverride/,
  ],
  'app/src/main/java/com/vellumary/app/WidgetPictures.kt': ['Binder.getCallingUid()'],
  'app/src/main/java/com/vellumary/app/TimeZoneReceiver.java': ['runTaskManagerTasks'],
  'app/src/main/java/com/vellumary/app/NoticeReceiver.kt': [
    'optLong("until")',
    'override fun setupScheduledNotifications',
    'override fun triggerNotification',
  ],
  'app/src/main/java/com/vellumary/app/MainActivity.kt': [
    /Arrivals\.onCreate\(this, savedInstanceState\)\s+super\.onCreate\(null\)/,
    'super.onNewIntent(com.vellumary.arrivals.Arrivals.onNewIntent(this, intent))',
  ],
  'app/src/main/res/xml/widgetprovider_page.xml': [
    'android:configure="com.vellumary.app.WidgetConfigurationActivity"',
  ],
  'app/src/main/res/xml/data_extraction_rules.xml': [
    /<device-transfer>[\s\S]*domain="database" path="\."/,
    // Android's lint refuses these domains, and then release builds fail.
    /^(?![\s\S]*"device_)/,
  ],
  'app/src/main/res/mipmap-anydpi-v26/ic_launcher.xml': ['<monochrome'],
  'app/src/main/assets/licences.txt': ['react-native', 'OPEN FONT LICENSE'],
  'app/src/main/res/xml/shortcuts.xml': [
    /com\.vellumary\.app\.MainActivity"\s+android:data="vellumary:\/\/\/\?add=checklist"/,
  ],
  'app/src/main/AndroidManifest.xml': [
    /".TimeZoneReceiver"[^>]*>\s*<intent-filter>\s*<action android:name="android\.intent\.action\.TIMEZONE_CHANGED"\/>\s*<action android:name="android\.intent\.action\.TIME_SET"/,
    /".WidgetConfigurationActivity"[^>]* android:configChanges="[^"]*orientation[^"]*fontScale/,
    /".NoticeReceiver" android:exported="false">\s*<intent-filter>\s*<action android:name="expo\.modules\.notifications\.NOTIFICATION_EVENT"\/>\s*<action android:name="android\.intent\.action\.BOOT_COMPLETED"/,
    /notifications\.service\.NotificationsService" tools:node="remove"/,
    'android:name=".widget.Checklist"',
    /android\.intent\.action\.SEND"\/>\s*<data android:mimeType="text\/plain"\/>/,
    /action\.VIEW"\/>\s*<data android:scheme="content" android:mimeType="application\/pdf"\/>/,
    'android:scheme="vellumary"',
    'android:scheme="com.vellumary.app"',
    'android:supportsRtl="false"',
    'android:windowSoftInputMode="adjustResize"',
    'android.permission.VIBRATE"/>',
    'android.permission.RECORD_AUDIO"/>',
    /READ_CALENDAR" tools:node="remove"/,
    'android.permission.USE_EXACT_ALARM"/>',
    'expo.modules.notifications.default_notification_icon',
    /READ_EXTERNAL_STORAGE" tools:node="remove"/,
    /SYSTEM_ALERT_WINDOW" tools:node="remove"/,
    /WRITE_EXTERNAL_STORAGE" android:maxSdkVersion="28"/,
  ],
};

async function must(what: string, line: readonly string[], folder?: string) {
  const env = { CI: '1', EXPO_NO_TELEMETRY: '1' };
  const { code, output } = await command(line, { env, folder });
  if (code !== 0) throw new Trouble(`✗ ${what}\n\n${output.trim()}`);
  console.log(`✓ ${what}`);
}

/** Native modules that autolinking must add to the build. */
const LINKED = [
  'com.vellumary.appicon.AppIconModule',
  'com.vellumary.arrivals.ArrivalsModule',
  'com.vellumary.contacts.PhonePickerModule',
  'com.vellumary.screen.ScreenModule',
  'com.vellumary.timezone.TimeZoneModule',
  'expo.modules.webview.DomWebViewModule',
];

async function checkLinkedModules() {
  const line = ['expo-modules-autolinking', 'resolve', '--platform', 'android', '--json'];
  const { output } = await command(line);
  const missing = LINKED.filter((module) => !output.includes(module));
  if (missing.length > 0) throw new Trouble(`The build would lack ${missing.join(', ')}.`);
  console.log('✓ Native modules');
}

/** Generates the native project in a copy of the sources, so that the developer's own isn't changed. */
async function checkNativeProject(folder: string) {
  for (const name of COPIED) cpSync(join(ROOT, name), join(folder, name), { recursive: true });
  symlinkSync(join(ROOT, 'node_modules'), join(folder, 'node_modules'));
  const line = ['expo', 'prebuild', '--platform', 'android', '--no-install'];
  await must('Native Android project', line, folder);
  const missing = Object.entries(WANTED).flatMap(([file, texts]) => {
    const content = readFileSync(join(folder, 'android', file), 'utf8');
    const stands = (text: string | RegExp) =>
      typeof text === 'string' ? content.includes(text) : text.test(content);
    return texts.filter((text) => !stands(text)).map((text) => `${file} lacks ${text}`);
  });
  if (missing.length > 0) throw new Trouble(missing.join('\n'));
  await checkManifest(join(folder, 'android/app/src/main/AndroidManifest.xml'));
  console.log('✓ Name, links, icons, permissions, and what others may start');

  const android = join(folder, 'android');
  const before = filesIn(android);
  await must('Changes applied to an existing project', [...line, '--no-clean'], folder);
  const changed = [...filesIn(android)].filter(([path, content]) => before.get(path) !== content);
  if (changed.length > 0) {
    throw new Trouble(
      `Applied twice, the plugins change ${changed.map(([path]) => path).join(', ')}`,
    );
  }
}

/** The content of all files in a folder, by path. */
const filesIn = (folder: string): ReadonlyMap<string, string> =>
  new Map(
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile())
      .map(({ parentPath, name }) => join(parentPath, name))
      .map((path) => [path, readFileSync(path, 'latin1')]),
  );

/** Builds the bundle and its assets with the command that Android's build uses. */
async function checkBundle(folder: string) {
  const assets = join(folder, 'bundle');
  const resources = join(folder, 'resources');
  await must('Android bundle', [
    ...['expo', 'export:embed', '--platform', 'android', '--entry-file', 'index.ts'],
    ...['--dev', 'false', '--minify', 'false', '--bytecode'],
    ...['--bundle-output', join(assets, 'index.android.bundle'), '--assets-dest', resources],
  ]);
  await checkReaderPage(assets);
  console.log('✓ PDF files and photographed paper are read on the phone itself');
}

const folder = mkdtempSync(join(tmpdir(), 'vellumary-'));
try {
  await Promise.all([
    checkBundle(folder),
    checkNativeProject(join(folder, 'project')),
    checkLinkedModules(),
  ]);
} finally {
  rmSync(folder, { recursive: true, force: true });
}
