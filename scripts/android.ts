// Builds the application and starts it on the connected phone or emulator. With `--variant release` the phone needs no
// computer to run it. With `--bundle` it only builds the file for a store.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { command } from './lib/command.ts';
import { passOn } from './lib/passOn.ts';
import { patchPackages } from './lib/patchPackages.ts';
import { ROOT } from './lib/paths.ts';
import { Trouble } from './lib/Trouble.ts';

/** The Java version that React Native's build requires. */
const JAVA = '17';

const words = process.argv.slice(2);
const isBundle = words.includes('--bundle');
const isRelease = isBundle || words.includes('release');
const { env } = process;

if (!env.ANDROID_HOME && !env.ANDROID_SDK_ROOT) {
  throw new Trouble('This needs Android’s tools: install Android Studio and set ANDROID_HOME.');
}
if (javaVersion(env.JAVA_HOME) !== JAVA) {
  throw new Trouble(
    `This needs Java ${JAVA}, and no other version: install it from https://adoptium.net and set JAVA_HOME to its folder.`,
  );
}
if (isRelease && !(env.VELLUMARY_KEYSTORE && env.VELLUMARY_KEY_PASSWORD)) {
  throw new Trouble(
    'What is made for people is signed: set VELLUMARY_KEYSTORE and VELLUMARY_KEY_PASSWORD, as the README tells under “On a phone”.',
  );
}
patchPackages();
if (isRelease) {
  // Stores and phones only accept a build with a higher number than the last one, so use the current minute.
  env.ORG_GRADLE_PROJECT_buildNumber = String(Math.floor(Date.now() / 60_000));
  // Generate the native project again, because app.json or a plugin may have changed.
  console.log('Preparing the native project.');
  const line = ['expo', 'prebuild', '--platform', 'android', '--no-install', '--clean'];
  const { code, output } = await command(line, { env: { CI: '1' } });
  if (code !== 0) throw new Trouble(output.trim());
}

if (isBundle) {
  const gradle = join(ROOT, 'android', process.platform === 'win32' ? 'gradlew.bat' : 'gradlew');
  console.log('The file will be android/app/build/outputs/bundle/release/app-release.aab.');
  passOn([gradle, '-p', 'android', 'bundleRelease']);
} else {
  // Only a development build needs the server that sends it the changes.
  passOn(['expo', 'run:android', ...words, ...(isRelease ? ['--no-bundler'] : [])]);
}

/** The version of the Java in a folder: javaVersion('/opt/jdk-17.0.15') // '17' */
function javaVersion(folder = ''): string | undefined {
  const about = join(folder, 'release');
  if (!folder || !existsSync(about)) return undefined;
  return /^JAVA_VERSION="(\d+)/m.exec(readFileSync(about, 'utf8'))?.[1];
}
