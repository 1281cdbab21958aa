// Adds shortcuts for a new note and a new checklist, which Android shows when the user holds the application's icon.
// Each opens a link that widgets open, too.
const { mkdirSync, writeFileSync } = require('node:fs');
const { dirname, join } = require('node:path');
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');
const putNamed = require('./lib/putNamed');

const SHORTCUTS = [
  { id: 'note', label: 'New Note', adds: 'text', drawing: 'M24 15V33M15 24H33' },
  { id: 'checklist', label: 'New Checklist', adds: 'checklist', drawing: 'M15 24.5L21.5 31L33 18' },
];

const shortcuts = (
  application,
) => `<shortcuts xmlns:android="http://schemas.android.com/apk/res/android">
${SHORTCUTS.map(
  ({ id, adds }) => `  <shortcut
    android:shortcutId="${id}"
    android:icon="@drawable/shortcut_${id}"
    android:shortcutShortLabel="@string/shortcut_${id}">
    <intent
      android:action="android.intent.action.VIEW"
      android:targetPackage="${application}"
      android:targetClass="${application}.MainActivity"
      android:data="vellumary:///?add=${adds}" />
  </shortcut>`,
).join('\n')}
</shortcuts>
`;

const labels = `<resources>
${SHORTCUTS.map(({ id, label }) => `  <string name="shortcut_${id}">${label}</string>`).join('\n')}
</resources>
`;

const icon = (drawing) => `<vector xmlns:android="http://schemas.android.com/apk/res/android"
  android:width="48dp" android:height="48dp" android:viewportWidth="48" android:viewportHeight="48">
  <path android:fillColor="#EBF1FD" android:pathData="M2 24A22 22 0 1 1 46 24A22 22 0 1 1 2 24Z" />
  <path android:strokeColor="#2563EB" android:strokeWidth="3.5" android:strokeLineCap="round"
    android:strokeLineJoin="round" android:pathData="${drawing}" />
</vector>
`;

const withLink = (config) =>
  withAndroidManifest(config, (project) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const name = 'android.app.shortcuts';
    const link = { $: { 'android:name': name, 'android:resource': '@xml/shortcuts' } };
    activity['meta-data'] = putNamed(activity['meta-data'], link);
    return project;
  });

const withFiles = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const resources = join(project.modRequest.platformProjectRoot, 'app/src/main/res');
      const write = (path, content) => {
        mkdirSync(dirname(join(resources, path)), { recursive: true });
        writeFileSync(join(resources, path), content);
      };
      write('xml/shortcuts.xml', shortcuts(project.android.package));
      write('values/shortcuts.xml', labels);
      for (const { id, drawing } of SHORTCUTS) write(`drawable/shortcut_${id}.xml`, icon(drawing));
      return project;
    },
  ]);

module.exports = (config) => withFiles(withLink(config));
