// Whoever chooses another icon has the phone show the application by another name. Each name has an icon,
// and what belongs to one on the home screen: a tap that starts the application, and the shortcuts. All
// else stays with the activity behind them, which is never turned off.
// It stands first in the list of plugins: what the others add is there only when it runs, and the first
// runs last.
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
