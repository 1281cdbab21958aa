const { withAndroidManifest } = require('expo/config-plugins');
const putNamed = require('./lib/putNamed');

const NAME = 'android.permission.WRITE_EXTERNAL_STORAGE';

/** Asks for the permission to write to the shared storage only up to Android 9, where taking a photo needs it. */
module.exports = (config) =>
  withAndroidManifest(config, (android) => {
    const { manifest } = android.modResults;
    const untilAndroid9 = {
      'android:name': NAME,
      'android:maxSdkVersion': '28',
      'tools:replace': 'android:maxSdkVersion',
    };
    manifest['uses-permission'] = putNamed(manifest['uses-permission'], { $: untilAndroid9 });
    return android;
  });
