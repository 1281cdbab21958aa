package com.vellumary.appicon

import android.content.ComponentName
import android.content.Context
import android.content.pm.ActivityInfo
import android.content.pm.PackageManager
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private const val ACTIVITY = "MainActivity"

/**
 * Changes the application's icon. Each icon has an activity alias, and the home screen shows the enabled one. The
 * activity itself stays enabled, because disabling it would end the application.
 */
class AppIconModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  override fun definition() = ModuleDefinition {
    Name("VellumaryAppIcon")

    Function("current") {
      icons().firstOrNull { isShown(it) }?.let { nameOf(it) }
    }

    AsyncFunction("choose") { name: String ->
      val (chosen, others) = icons().partition { nameOf(it) == name }
      // Enable the new one first. Without any enabled alias, the home screen would remove the application.
      show(chosen.single(), true)
      others.forEach { show(it, false) }
    }
  }

  private fun icons(): List<ActivityInfo> {
    val flags = PackageManager.GET_ACTIVITIES or PackageManager.MATCH_DISABLED_COMPONENTS
    val activities = context.packageManager.getPackageInfo(context.packageName, flags).activities
    return activities.orEmpty().filter { it.targetActivity?.endsWith(ACTIVITY) == true }
  }

  private fun nameOf(icon: ActivityInfo): String = icon.name.substringAfterLast(ACTIVITY)

  private fun componentOf(icon: ActivityInfo) = ComponentName(icon.packageName, icon.name)

  private fun isShown(icon: ActivityInfo): Boolean =
    when (context.packageManager.getComponentEnabledSetting(componentOf(icon))) {
      PackageManager.COMPONENT_ENABLED_STATE_ENABLED -> true
      PackageManager.COMPONENT_ENABLED_STATE_DEFAULT -> icon.enabled
      else -> false
    }

  private fun show(icon: ActivityInfo, shown: Boolean) {
    val state =
      if (shown) PackageManager.COMPONENT_ENABLED_STATE_ENABLED
      else PackageManager.COMPONENT_ENABLED_STATE_DISABLED
    context.packageManager.setComponentEnabledSetting(
      componentOf(icon),
      state,
      PackageManager.DONT_KILL_APP
    )
  }
}
