// A phone that changes its time zone delivers what was planned at the moments of the old one. So it wakes
// the application, which plans anew, also while it is closed. No package brings this.
const withReceiver = require('./lib/withReceiver');

const source = (application) => `package ${application};

import android.content.BroadcastReceiver;
import android.content.Context;
import android.content.Intent;
import android.os.Bundle;
import expo.modules.notifications.service.delegates.FirebaseMessagingDelegate;

/** Runs the task that answers notifications, without an answer. */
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
    actions: ['android.intent.action.TIMEZONE_CHANGED'],
    source,
  });
