#include <jni.h>
#include <jsi/hermes-interfaces.h>

/// Makes Hermes read the phone's time zone again. `engine` is the address of its runtime.
extern "C" JNIEXPORT void JNICALL
Java_com_vellumary_timezone_TimeZoneModule_readAgain(JNIEnv*, jobject, jlong engine) {
  auto* runtime = reinterpret_cast<facebook::jsi::Runtime*>(engine);
  auto* hermes = facebook::jsi::castInterface<facebook::hermes::IHermes>(runtime);
  if (hermes) hermes->resetTimezoneCache();
}
