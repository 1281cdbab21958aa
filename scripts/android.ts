// Builds the application and starts it on the connected phone or emulator.
import { passOn } from './lib/passOn.ts';

if (!process.env.ANDROID_HOME && !process.env.ANDROID_SDK_ROOT) {
  console.error('This needs Android’s tools: install Android Studio and set ANDROID_HOME.');
  process.exit(1);
}
passOn(['expo', 'run:android', ...process.argv.slice(2)]);
