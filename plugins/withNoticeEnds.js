// A list on the lock screen shall be read there without unlocking the phone, and go at midnight, also while
// the application is closed. Android does both for a notification that asks for it, and the package that
// makes ours has no word for either. It lets a class of the application take the place of its own.
const withReceiver = require('./lib/withReceiver');

const source = (application) => `package ${application}

import android.app.Notification
import android.content.Context
import android.os.Build
import expo.modules.notifications.notifications.model.NotificationBehaviorRecord
import expo.modules.notifications.service.NotificationsService
import expo.modules.notifications.service.delegates.ExpoPresentationDelegate

/** Shows notifications as ever, but one whose data says "until" also on a locked phone, and not for longer. */
class NoticeReceiver : NotificationsService() {
  override fun getPresentationDelegate(context: Context): ExpoPresentationDelegate = Presentation(context)
}

private class Presentation(context: Context) : ExpoPresentationDelegate(context) {
  override suspend fun createNotification(
    notification: expo.modules.notifications.notifications.model.Notification,
    notificationBehavior: NotificationBehaviorRecord?
  ): Notification {
    val made = super.createNotification(notification, notificationBehavior)
    val until = notification.notificationRequest.content.body?.optLong("until") ?: 0L
    return if (until > 0L) ending(made, until) else made
  }

  private fun ending(made: Notification, until: Long): Notification {
    val builder = Notification.Builder.recoverBuilder(context, made)
    builder.setVisibility(Notification.VISIBILITY_PUBLIC)
    // Older phones keep it until the application is opened.
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.O) {
      builder.setTimeoutAfter(maxOf(1L, until - System.currentTimeMillis()))
    }
    return builder.build()
  }
}
`;

module.exports = (config) =>
  withReceiver(config, {
    file: 'NoticeReceiver.kt',
    action: 'expo.modules.notifications.NOTIFICATION_EVENT',
    source,
  });
