// Home screens load what a widget shows as a picture, from a content provider of the widgets' package. It answers
// every application on the phone, and the file names are easy to guess. A class of ours takes its place.
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');
const putNamed = require('./lib/putNamed');
const withSource = require('./lib/withSource');

const THEIRS = 'com.reactnativeandroidwidget.RNWidgetImageProvider';

const source = (application) => `package ${application}

import android.Manifest
import android.content.Context
import android.content.Intent
import android.content.pm.PackageManager
import android.net.Uri
import android.os.Binder
import android.os.ParcelFileDescriptor
import android.os.Process
import ${THEIRS}

/** Serves the pictures of widgets to home screens and to this application. */
class WidgetPictures : RNWidgetImageProvider() {
  override fun openFile(uri: Uri, mode: String): ParcelFileDescriptor? {
    val caller = Binder.getCallingUid()
    val context = requireNotNull(context)
    if (caller != Process.myUid() && !isPartOfPhone(context) && caller != homeScreen(context)) {
      throw SecurityException("Only home screens may see widgets.")
    }
    return super.openFile(uri, mode)
  }

  /** Only what came with the phone has this permission: its home screen, and a lock screen that shows widgets. */
  private fun isPartOfPhone(context: Context): Boolean =
    context.checkCallingPermission(Manifest.permission.BIND_APPWIDGET) == PackageManager.PERMISSION_GRANTED

  /** The one that the user chose: any application can say that it is a home screen. */
  private fun homeScreen(context: Context): Int? {
    val home = Intent(Intent.ACTION_MAIN).addCategory(Intent.CATEGORY_HOME)
    val chosen = context.packageManager.resolveActivity(home, PackageManager.MATCH_DEFAULT_ONLY)
    return chosen?.activityInfo?.applicationInfo?.uid
  }
}
`;

const named = (name) => [{ $: { 'android:name': name } }];
/** Lets the application see which one is the home screen. */
const HOME = {
  action: named('android.intent.action.MAIN'),
  category: named('android.intent.category.HOME'),
};

const withEntry = (config) =>
  withAndroidManifest(config, (project) => {
    const { manifest } = AndroidConfig.Manifest.ensureToolsAvailable(project.modResults);
    const [application] = manifest.application;
    const entries = [
      { 'android:name': THEIRS, 'tools:node': 'remove' },
      {
        'android:name': '.WidgetPictures',
        // biome-ignore lint/suspicious/noTemplateCurlyInString: Android's build fills it in.
        'android:authorities': '${applicationId}.rnwidget.imageprovider',
        'android:exported': 'true',
      },
    ];
    for (const $ of entries) application.provider = putNamed(application.provider, { $ });
    manifest.queries = [...(manifest.queries ?? []), { intent: [HOME] }];
    return project;
  });

module.exports = (config) => withSource(withEntry(config), 'WidgetPictures.kt', source);
