// A phone that changes its time zone delivers what was planned at the moments of the old one. So it wakes
// the application, which plans anew, also while it is closed. No package brings this.
const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { withAndroidManifest, withDangerousMod } = require('expo/config-plugins');
const putNamed = require('./lib/putNamed');

const NAME = 'TimeZoneReceiver';

const source = (application) => `package ${application};

import android.content.BroadcastReceiver;
import android.content.Context;
import android.content.Intent;
import android.os.Bundle;
import expo.modules.notifications.service.delegates.FirebaseMessagingDelegate;

/** Runs the task that answers notifications, without an answer. */
public class ${NAME} extends BroadcastReceiver {
  @Override
  public void onReceive(Context context, Intent intent) {
    FirebaseMessagingDelegate.Companion.runTaskManagerTasks(context.getApplicationContext(), new Bundle());
  }
}
`;

const RECEIVER = {
  $: { 'android:name': `.${NAME}`, 'android:exported': 'false' },
  'intent-filter': [
    { action: [{ $: { 'android:name': 'android.intent.action.TIMEZONE_CHANGED' } }] },
  ],
};

const withReceiver = (config) =>
  withAndroidManifest(config, (project) => {
    const [application] = project.modResults.manifest.application;
    application.receiver = putNamed(application.receiver, RECEIVER);
    return project;
  });

const withSource = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const application = project.android.package;
      const { platformProjectRoot } = project.modRequest;
      const folder = join(platformProjectRoot, 'app/src/main/java', ...application.split('.'));
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, `${NAME}.java`), source(application));
      return project;
    },
  ]);

module.exports = (config) => withSource(withReceiver(config));
