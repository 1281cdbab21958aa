package com.vellumary.arrivals

import android.app.Activity
import android.content.ContentResolver
import android.content.Intent
import android.net.Uri
import android.os.Bundle
import android.os.Parcelable
import android.provider.OpenableColumns

/**
 * Receives what other applications send. Android may have ended the process, so it can arrive before JavaScript runs:
 *
 * - A link stays in the activity's intent, where React Native looks for the one that opened the application.
 * - Texts and files wait in a queue until JavaScript takes them.
 */
object Arrivals {
  private val queue = mutableListOf<Map<String, String?>>()

  @Volatile
  internal var onArrival: () -> Unit = {}

  /**
   * Receives the intent that started the activity, unless it is an old one: an activity that is restored, or opened
   * from the list of recent applications, still has the intent that first started it.
   */
  fun onCreate(activity: Activity, savedState: Bundle?) {
    val sent = activity.intent
    val isOld = savedState != null || sent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    activity.intent = if (isOld) Intent(Intent.ACTION_MAIN) else receive(sent, activity.contentResolver)
  }

  /**
   * Returns the intent to pass on to React Native, which drops it if JavaScript isn't running yet. So this also stores
   * it in the activity, where React Native looks for a link when JavaScript starts.
   */
  fun onNewIntent(activity: Activity, sent: Intent): Intent {
    val intent = receive(sent, activity.contentResolver)
    activity.intent = intent
    return intent
  }

  internal fun takeAll(): List<Map<String, String?>> =
    synchronized(queue) {
      queue.toList().also { queue.clear() }
    }

  private fun add(vararg arrival: Pair<String, String?>) {
    synchronized(queue) { queue += mapOf(*arrival) }
    onArrival()
  }

  /** Queues texts and files, and returns an intent without them. */
  private fun receive(sent: Intent, files: ContentResolver): Intent {
    val file = sent.data
    when {
      sent.action == Intent.ACTION_SEND -> receiveShared(sent, files)
      sent.action == Intent.ACTION_VIEW && file != null && isFile(file) -> addFile(file, files)
      else -> return sent
    }
    return Intent(Intent.ACTION_MAIN)
  }

  private fun receiveShared(sent: Intent, files: ContentResolver) {
    try {
      @Suppress("DEPRECATION")
      val file = sent.getParcelableExtra<Parcelable>(Intent.EXTRA_STREAM) as? Uri
      if (file != null && isFile(file)) {
        addFile(file, files)
        // The text with a picture may be its caption. With other files, it only names the application that sent them.
        if (sent.type?.startsWith("image/") != true) return
      }
      val text = sent.textOf(Intent.EXTRA_TEXT) ?: return
      // Browsers put the title of the page in the subject.
      add("text" to text, "title" to (sent.textOf(Intent.EXTRA_SUBJECT) ?: sent.textOf(Intent.EXTRA_TITLE)))
    } catch (error: RuntimeException) {
      // Another application can send extras of a class that doesn't exist here.
    }
  }

  private fun Intent.textOf(extra: String): String? =
    getCharSequenceExtra(extra)?.toString()?.takeIf { it.isNotBlank() }

  /** Whether another application provides the file. Paths (`file:`) are refused. */
  private fun isFile(address: Uri) = address.scheme == ContentResolver.SCHEME_CONTENT

  private fun addFile(file: Uri, files: ContentResolver) =
    add("file" to file.toString(), "name" to nameOf(file, files))

  /** Asks the application that provides the file for its name. */
  private fun nameOf(file: Uri, files: ContentResolver): String =
    try {
      files.query(file, arrayOf(OpenableColumns.DISPLAY_NAME), null, null, null)?.use {
        if (it.moveToFirst()) it.getString(0) else null
      }
    } catch (error: RuntimeException) {
      null
    }.orEmpty()
}
