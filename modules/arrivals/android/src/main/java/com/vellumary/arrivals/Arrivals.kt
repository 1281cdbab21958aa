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
 * - A file becomes a link to the screen that reads it.
 * - A text waits in a queue until JavaScript takes it.
 */
object Arrivals {
  private val texts = mutableListOf<Map<String, String?>>()

  @Volatile
  internal var onText: () -> Unit = {}

  /**
   * Call it when the activity is created. One that is restored, or opened from the list of recent applications, still
   * has the intent that started it long ago; what is new then comes through `onNewIntent`.
   */
  fun onCreate(activity: Activity, savedState: Bundle?) {
    val sent = activity.intent
    val isOld = savedState != null || sent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    activity.intent = if (isOld) Intent(Intent.ACTION_MAIN) else receive(sent, activity.contentResolver)
  }

  /** Returns the intent to pass on to React Native, which drops it as long as JavaScript doesn't run. */
  fun onNewIntent(activity: Activity, sent: Intent): Intent {
    val intent = receive(sent, activity.contentResolver)
    activity.intent = intent
    return intent
  }

  internal fun takeTexts(): List<Map<String, String?>> =
    synchronized(texts) {
      texts.toList().also { texts.clear() }
    }

  private fun receive(sent: Intent, files: ContentResolver): Intent =
    when (sent.action) {
      Intent.ACTION_SEND -> receiveShared(sent, files)
      Intent.ACTION_VIEW -> sent.data?.takeIf(::isFile)?.let { linkTo(it, files) } ?: sent
      else -> sent
    }

  private fun receiveShared(sent: Intent, files: ContentResolver): Intent {
    try {
      @Suppress("DEPRECATION")
      val file = sent.getParcelableExtra<Parcelable>(Intent.EXTRA_STREAM) as? Uri
      if (file != null && isFile(file)) return linkTo(file, files)
      sent.textOf(Intent.EXTRA_TEXT)?.let { text ->
        // Browsers put the title of the page in the subject.
        val title = sent.textOf(Intent.EXTRA_SUBJECT) ?: sent.textOf(Intent.EXTRA_TITLE)
        synchronized(texts) { texts += mapOf("text" to text, "title" to title) }
        onText()
      }
    } catch (error: RuntimeException) {
      // Another application can send extras of a class that doesn't exist here.
    }
    return Intent(Intent.ACTION_MAIN)
  }

  private fun Intent.textOf(extra: String): String? =
    getCharSequenceExtra(extra)?.toString()?.takeIf { it.isNotBlank() }

  /** A path instead of an address that Android answers for can't be read. */
  private fun isFile(address: Uri) = address.scheme == ContentResolver.SCHEME_CONTENT

  private fun linkTo(file: Uri, files: ContentResolver): Intent {
    val name = nameOf(file, files)
    val link = "vellumary:///import-open?uri=${Uri.encode(file.toString())}&name=${Uri.encode(name)}"
    return Intent(Intent.ACTION_VIEW, Uri.parse(link))
  }

  /** Only the application that has the file knows its name. */
  private fun nameOf(file: Uri, files: ContentResolver): String =
    try {
      files.query(file, arrayOf(OpenableColumns.DISPLAY_NAME), null, null, null)?.use {
        if (it.moveToFirst()) it.getString(0) else null
      }
    } catch (error: RuntimeException) {
      null
    }.orEmpty()
}
