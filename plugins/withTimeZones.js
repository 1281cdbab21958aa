// Starts the application in the background when the phone's time zone changes or its clock is set, to schedule the
// notifications again. Otherwise they would still come at the times of the old zone. And if the clock was ahead for a
// while, some were delivered too early, and wouldn't come again at the right time.
const withReceiver = require('./lib/withReceiver');

const source = (application) => `package ${application};

import android.content.BroadcastReceiver;
import android.content.Context;
import android.content.Intent;
import android.os.Bundle;
import expo.modules.notifications.service.delegates.FirebaseMessagingDelegate;

/** Runs the task that handles answers to notifications, without an answer. */
public class TimeZoneReceiver extends BroadcastReceiver {
  @Override
  public void onReceive(Context context, Intent intent) {
    FirebaseMessagingDelegate.Companion.runTaskManagerTasks(context.getApplicationContext(), new Bundle());
  }
}
`;

module.exports = (config) =>
  withReceiver(config, {
    file: 'TimeZoneReceiver.java',
    actions: ['android.intent.action.TIMEZONE_CHANGED', 'android.intent.action.TIME_SET'],
    source,
  });
