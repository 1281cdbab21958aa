// Prevents that Android restarts the screen, while the user may be writing, because a keyboard is connected or the text
// size changes. React Native updates the layout by itself.
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const CHANGES = ['navigation', 'fontScale', 'density', 'fontWeightAdjustment'];

module.exports = (config) =>
  withAndroidManifest(config, (project) => {
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const known = $['android:configChanges'].split('|');
    $['android:configChanges'] = [...new Set([...known, ...CHANGES])].join('|');
    return project;
  });
