package com.vellumary.timezone

import com.facebook.react.bridge.ReactContext
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/**
 * Tells Hermes, the JavaScript engine, that the phone's time zone has changed. It reads the zone only once, and React
 * Native never tells it of a change. So `Date` would keep the old zone until the process ends.
 */
class TimeZoneModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("VellumaryTimeZone")

    // It must be synchronous, because only such functions run on the thread of the engine.
    Function("readAgain") {
      System.loadLibrary("vellumary-time-zone")
      val engine = (appContext.reactContext as? ReactContext)?.javaScriptContextHolder?.get() ?: 0L
      if (engine != 0L) readAgain(engine)
    }
  }

  private external fun readAgain(engine: Long)
}
