package com.vellumary.arrivals

import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private const val TEXT_SHARED = "textShared"

/** Hands shared texts to JavaScript, each once. The event only says that there is one to take. */
class ArrivalsModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("VellumaryArrivals")

    Events(TEXT_SHARED)

    OnStartObserving(TEXT_SHARED) {
      Arrivals.onText = { sendEvent(TEXT_SHARED) }
    }

    OnStopObserving(TEXT_SHARED) {
      Arrivals.onText = {}
    }

    Function("takeTexts") {
      Arrivals.takeTexts()
    }
  }
}
