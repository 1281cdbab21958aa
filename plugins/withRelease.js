// Signs release builds with the key from the environment. Without one, they aren't signed. The build number also comes
// from outside: see scripts/android.ts. Also gives Gradle enough memory for a release build.
const { appendFileSync, readFileSync } = require('node:fs');
const { join } = require('node:path');
const {
  withAppBuildGradle,
  withDangerousMod,
  withGradleProperties,
} = require('expo/config-plugins');

const KEY = `        release {
            def keystore = System.getenv('VELLUMARY_KEYSTORE')
            storeFile keystore ? file(keystore) : null
            storePassword System.getenv('VELLUMARY_KEY_PASSWORD')
            keyAlias System.getenv('VELLUMARY_KEY_ALIAS') ?: 'vellumary'
            keyPassword System.getenv('VELLUMARY_KEY_PASSWORD')
        }
`;

const NUMBER = [/versionCode \d+/, "versionCode((findProperty('buildNumber') ?: '1').toInteger())"];
const SIGNING = [
  [/signingConfigs \{\n/, (start) => start + KEY],
  [/(\n {8}release \{[^}]*?signingConfig )signingConfigs\.debug/, '$1signingConfigs.release'],
];

const withSigning = (config) =>
  withAppBuildGradle(config, (project) => {
    const { contents } = project.modResults;
    // A project that is generated again already has the signing, but its number is reset.
    const changes = contents.includes('VELLUMARY_KEYSTORE') ? [NUMBER] : [NUMBER, ...SIGNING];
    project.modResults.contents = changes.reduce((text, [place, change]) => {
      if (!place.test(text)) throw new Error(`app/build.gradle lacks ${place}`);
      return text.replace(place, change);
    }, contents);
    return project;
  });

const KEPT = `
# Widgets are drawn by WorkManager, which calls these constructors by reflection. Its own rules, and those of its
# database, keep only the classes: without the first, Android ends the application when it starts.
-keep class * extends androidx.room.RoomDatabase { <init>(); }
-keep class * extends androidx.work.InputMerger { <init>(); }
`;

/** Keeps code that is only called by reflection. Release builds remove code that nothing seems to call. */
const withKeptCode = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const rules = join(project.modRequest.platformProjectRoot, 'app/proguard-rules.pro');
      if (!readFileSync(rules, 'utf8').includes(KEPT)) appendFileSync(rules, KEPT);
      return project;
    },
  ]);

const MEMORY = '-Xmx4096m -XX:MaxMetaspaceSize=1536m';

/** By default Gradle has half a gigabyte for classes. Release builds also lint all packages, and often need more. */
const withMemory = (config) =>
  withGradleProperties(config, (project) => {
    for (const entry of project.modResults) {
      if (entry.key === 'org.gradle.jvmargs') entry.value = MEMORY;
    }
    return project;
  });

module.exports = (config) => withMemory(withKeptCode(withSigning(config)));
