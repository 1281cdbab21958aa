// Lets the user choose another icon. The manifest has an activity alias for each icon, and the phone shows the one that
// is enabled. This moves the launcher's intent filter and the shortcuts from the main activity to the aliases, because
// the activity itself must never be disabled.
// It must be the first in the list of plugins. These run in reverse order, and this one changes what others add.
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const isLauncher = (filter) =>
  (filter.category ?? []).some(({ $ }) => $['android:name'] === 'android.intent.category.LAUNCHER');
const isShortcuts = ({ $ }) => $['android:name'] === 'android.app.shortcuts';

const ORIGINAL = {
  $: {
    'android:name': '.MainActivityOriginal',
    'android:enabled': 'true',
    'android:exported': 'true',
    'android:icon': '@mipmap/ic_launcher',
    'android:roundIcon': '@mipmap/ic_launcher_round',
    'android:targetActivity': '.MainActivity',
  },
};

module.exports = (config) =>
  withAndroidManifest(config, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const others = (application['activity-alias'] ?? []).filter(
      ({ $ }) => $['android:name'] !== ORIGINAL.$['android:name'],
    );
    const launcher = {
      action: [{ $: { 'android:name': 'android.intent.action.MAIN' } }],
      category: [{ $: { 'android:name': 'android.intent.category.LAUNCHER' } }],
    };
    const shortcuts = activity['meta-data'].filter(isShortcuts);
    application['activity-alias'] = [ORIGINAL, ...others].map(({ $ }) => ({
      $,
      'intent-filter': [launcher],
      'meta-data': shortcuts,
    }));
    activity['intent-filter'] = activity['intent-filter'].filter((filter) => !isLauncher(filter));
    activity['meta-data'] = activity['meta-data'].filter((entry) => !isShortcuts(entry));
    return project;
  });
