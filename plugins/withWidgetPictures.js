// Home screens load the content of widgets as images from a content provider. That of the widgets' package answers all
// applications on the phone, and its file names are easy to guess. So this replaces it with one that checks the caller.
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

/** Serves the images of widgets, only to home screens and to this application. */
class WidgetPictures : RNWidgetImageProvider() {
  override fun openFile(uri: Uri, mode: String): ParcelFileDescriptor? {
    val caller = Binder.getCallingUid()
    val context = requireNotNull(context)
    if (caller != Process.myUid() && !isPartOfPhone(context) && caller != homeScreen(context)) {
      throw SecurityException("Only home screens may see widgets.")
    }
    return super.openFile(uri, mode)
  }

  /** Only preinstalled applications have this permission, such as the phone's own home screen and lock screen. */
  private fun isPartOfPhone(context: Context): Boolean =
    context.checkCallingPermission(Manifest.permission.BIND_APPWIDGET) == PackageManager.PERMISSION_GRANTED

  /** The home screen that the user chose. Other applications may claim to be one, too. */
  private fun homeScreen(context: Context): Int? {
    val home = Intent(Intent.ACTION_MAIN).addCategory(Intent.CATEGORY_HOME)
    val chosen = context.packageManager.resolveActivity(home, PackageManager.MATCH_DEFAULT_ONLY)
    return chosen?.activityInfo?.applicationInfo?.uid
  }
}
`;

const named = (name) => [{ $: { 'android:name': name } }];
/** Lets the application find out which application is the home screen. */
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
    const queries = manifest.queries ?? [];
    const isKnown = JSON.stringify(queries).includes(JSON.stringify(HOME));
    manifest.queries = isKnown ? queries : [...queries, { intent: [HOME] }];
    return project;
  });

module.exports = (config) => withSource(withEntry(config), 'WidgetPictures.kt', source);
