// Under another icon the phone knows the application by another name, and the one that links and shared
// texts are for is turned off. So each name takes them. It stands first in the list of plugins: what the
// others add to the manifest is there only when it runs, and the first runs last.
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const isLauncher = (filter) =>
  (filter.category ?? []).some(({ $ }) => $['android:name'] === 'android.intent.category.LAUNCHER');

module.exports = (config) =>
  withAndroidManifest(config, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const taken = (activity['intent-filter'] ?? []).filter((filter) => !isLauncher(filter));
    for (const alias of application['activity-alias'] ?? []) {
      alias['intent-filter'] = [...alias['intent-filter'].filter(isLauncher), ...taken];
    }
    return project;
  });
