package com.vellumary.arrivals

import android.content.Intent
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private const val ARRIVED = "arrived"

/** Hands shared texts and files to JavaScript, each once. The event only says that there is one to take. */
class ArrivalsModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("VellumaryArrivals")

    Events(ARRIVED)

    OnStartObserving(ARRIVED) {
      Arrivals.onArrival = { sendEvent(ARRIVED) }
    }

    OnStopObserving(ARRIVED) {
      Arrivals.onArrival = {}
    }

    Function("takeAll") {
      Arrivals.takeAll()
    }

    // React Native returns the link that opened the activity as often as it is asked.
    Function("forgetLink") {
      appContext.currentActivity?.setIntent(Intent(Intent.ACTION_MAIN))
    }
  }
}
