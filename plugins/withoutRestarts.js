// Prevents that Android restarts the screen, while the user may be writing, because a keyboard is connected or the text
// size changes. React Native updates the layout by itself. The screen that sets up a widget would even restart when the
// phone is turned, and lock itself again.
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const CHANGES = ['navigation', 'fontScale', 'density', 'fontWeightAdjustment'];

module.exports = (config) =>
  withAndroidManifest(config, (project) => {
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const known = $['android:configChanges'].split('|');
    const changes = [...new Set([...known, ...CHANGES])].join('|');
    const [application] = project.modResults.manifest.application;
    for (const { $: each } of application.activity) each['android:configChanges'] = changes;
    return project;
  });
