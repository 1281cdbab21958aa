const { withAndroidManifest } = require('expo/config-plugins');
const putNamed = require('./lib/putNamed');

const NAME = 'android.permission.WRITE_EXTERNAL_STORAGE';

/**
 * Up to Android 9 a picture is taken only by who may write to the shared storage. Later phones need no
 * such permission, and aren't asked for one.
 */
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
