package com.vellumary.screen

import android.content.ComponentCallbacks
import android.content.res.Configuration
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private const val CHANGED = "changed"

/** Tells JavaScript when the screen is turned or resized. React Native only does so while the application is open. */
class ScreenModule : Module() {
  private val callbacks =
    object : ComponentCallbacks {
      override fun onConfigurationChanged(configuration: Configuration) = sendEvent(CHANGED)

      override fun onLowMemory() {}
    }

  override fun definition() = ModuleDefinition {
    Name("VellumaryScreen")

    Events(CHANGED)

    OnStartObserving(CHANGED) {
      appContext.reactContext?.registerComponentCallbacks(callbacks)
    }

    OnStopObserving(CHANGED) {
      appContext.reactContext?.unregisterComponentCallbacks(callbacks)
    }

    OnDestroy {
      appContext.reactContext?.unregisterComponentCallbacks(callbacks)
    }
  }
}
