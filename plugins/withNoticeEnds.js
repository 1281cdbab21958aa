// Replaces a class of the notifications package with one that adds what the package has no option for:
// - A list on the lock screen can be read without unlocking the phone, and is removed at midnight, also while the
//   application is closed.
// - Notifications that were due while the phone was off are delivered when it is on again. The package drops them: its
//   ExpoSchedulingDelegate schedules all notifications again, and removes those without a next date.
// - After each notification, the application schedules the next ones, also while it is closed. Otherwise a daily reminder
//   would end after a week in which the user doesn't open the application.
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');
const putNamed = require('./lib/putNamed');
const withReceiver = require('./lib/withReceiver');

const source = (application) => `package ${application}

import android.app.Notification
import android.content.Context
import android.os.Build
import android.os.Bundle
import expo.modules.notifications.notifications.interfaces.SchedulableNotificationTrigger
import expo.modules.notifications.notifications.model.NotificationBehaviorRecord
import expo.modules.notifications.notifications.model.NotificationRequest
import expo.modules.notifications.service.NotificationsService
import expo.modules.notifications.service.delegates.ExpoPresentationDelegate
import expo.modules.notifications.service.delegates.ExpoSchedulingDelegate
import expo.modules.notifications.service.delegates.FirebaseMessagingDelegate
import expo.modules.notifications.service.interfaces.SchedulingDelegate

class NoticeReceiver : NotificationsService() {
  override fun getPresentationDelegate(context: Context): ExpoPresentationDelegate = Presentation(context)

  override fun getSchedulingDelegate(context: Context): SchedulingDelegate =
    Scheduling(context, ExpoSchedulingDelegate(context))
}

/** Ends a notification when its data says so. One with "until" can be read on a locked phone, too. */
private class Presentation(context: Context) : ExpoPresentationDelegate(context) {
  override suspend fun createNotification(
    notification: expo.modules.notifications.notifications.model.Notification,
    notificationBehavior: NotificationBehaviorRecord?
  ): Notification {
    val made = super.createNotification(notification, notificationBehavior)
    val data = notification.notificationRequest.content.body
    val until = data?.optLong("until") ?: 0L
    val end = maxOf(until, data?.optLong("lapses") ?: 0L)
    if (end == 0L) return made
    val builder = Notification.Builder.recoverBuilder(context, made)
    if (until > 0L) builder.setVisibility(Notification.VISIBILITY_PUBLIC)
    // Older phones keep the notification until the user opens the application.
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.O) {
      builder.setTimeoutAfter(maxOf(1L, end - System.currentTimeMillis()))
    }
    return builder.build()
  }
}

/** A notification that is later than this makes no sound. */
private const val LATE_MS = 30 * 60_000L

private class Scheduling(private val context: Context, private val scheduler: SchedulingDelegate) :
  SchedulingDelegate by scheduler {
  /** Called when the phone has started, and after an update of the application. */
  override fun setupScheduledNotifications() {
    val scheduled = scheduler.getAllScheduledNotifications()
    scheduled.filter { isOverdue(it) }.forEach { deliverLate(it) }
    scheduler.setupScheduledNotifications()
    if (scheduled.isNotEmpty()) scheduleNext()
  }

  /** Called when a notification is due. */
  override fun triggerNotification(identifier: String) {
    scheduler.triggerNotification(identifier)
    scheduleNext()
  }

  /** Runs the task that handles answers to notifications, without an answer. It fails if none is registered yet. */
  private fun scheduleNext() {
    runCatching { FirebaseMessagingDelegate.runTaskManagerTasks(context.applicationContext, Bundle()) }
  }

  private fun isOverdue(request: NotificationRequest): Boolean {
    val trigger = request.trigger as? SchedulableNotificationTrigger
    return trigger != null && trigger.nextTriggerDate() == null
  }

  private fun deliverLate(request: NotificationRequest) {
    val now = System.currentTimeMillis()
    val data = request.content.body
    val lapses = data?.optLong("lapses") ?: 0L
    if (lapses in 1L..now) return
    val rings = now - (data?.optLong("at") ?: now) <= LATE_MS
    NotificationsService.present(
      context,
      expo.modules.notifications.notifications.model.Notification(request),
      NotificationBehaviorRecord(shouldShowBanner = rings, shouldShowList = true, shouldPlaySound = rings)
    )
  }
}
`;

const EVENT = 'expo.modules.notifications.NOTIFICATION_EVENT';
/** The package schedules all notifications again for each of these. */
const RESCHEDULES = [
  'android.intent.action.BOOT_COMPLETED',
  'android.intent.action.REBOOT',
  'android.intent.action.QUICKBOOT_POWERON',
  'com.htc.intent.action.QUICKBOOT_POWERON',
  'android.intent.action.MY_PACKAGE_REPLACED',
];

/** Removes the package's own receiver, which might otherwise get the actions first. */
const withoutTheirs = (config) =>
  withAndroidManifest(config, (project) => {
    const { manifest } = AndroidConfig.Manifest.ensureToolsAvailable(project.modResults);
    const [application] = manifest.application;
    application.receiver = putNamed(application.receiver, {
      $: {
        'android:name': 'expo.modules.notifications.service.NotificationsService',
        'tools:node': 'remove',
      },
    });
    return project;
  });

module.exports = (config) =>
  withReceiver(withoutTheirs(config), {
    file: 'NoticeReceiver.kt',
    actions: [EVENT, ...RESCHEDULES],
    source,
  });
