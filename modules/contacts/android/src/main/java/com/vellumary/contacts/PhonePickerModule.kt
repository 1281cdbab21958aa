package com.vellumary.contacts

import android.content.Intent
import android.net.Uri
import android.provider.ContactsContract.CommonDataKinds.Phone
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.toCodedException
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private const val PICK_PHONE = 4271

/**
 * Lets the user choose a number in the phone's contacts. The application may then read only this contact, so it needs
 * no permission.
 */
class PhonePickerModule : Module() {
  private var choice: Promise? = null

  override fun definition() = ModuleDefinition {
    Name("VellumarySystem")

    AsyncFunction("pickPhone") { promise: Promise ->
      val contacts = Intent(Intent.ACTION_PICK).setType(Phone.CONTENT_TYPE)
      appContext.throwingActivity.startActivityForResult(contacts, PICK_PHONE)
      // If an earlier call is still waiting, the user left the list without a choice.
      choice?.resolve()
      choice = promise
    }

    OnActivityResult { _, (requestCode, _, chosen) ->
      val promise = choice
      if (requestCode != PICK_PHONE || promise == null) return@OnActivityResult
      choice = null
      try {
        promise.resolve(chosen?.data?.let(::read))
      } catch (error: Exception) {
        promise.reject(error.toCodedException())
      }
    }
  }

  private fun read(number: Uri): Map<String, String>? {
    val columns = arrayOf(Phone.DISPLAY_NAME, Phone.NUMBER)
    val rows = appContext.throwingActivity.contentResolver.query(number, columns, null, null, null)
    return rows?.use {
      if (!it.moveToFirst()) return null
      mapOf("name" to it.getString(0).orEmpty(), "phone" to it.getString(1).orEmpty())
    }
  }
}
