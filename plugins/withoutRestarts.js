// What changes while somebody writes, and is no reason to start the screen anew: a keyboard is connected,
// or texts and everything else get another size. React Native lays the screen out again by itself.
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const CHANGES = ['navigation', 'fontScale', 'density', 'fontWeightAdjustment'];

module.exports = (config) =>
  withAndroidManifest(config, (project) => {
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const known = $['android:configChanges'].split('|');
    $['android:configChanges'] = [...new Set([...known, ...CHANGES])].join('|');
    return project;
  });
