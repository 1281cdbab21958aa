// Builds the application and starts it on the connected phone or emulator. With `--variant release` it
// needs no computer beside it then, and with `--bundle` it becomes the file that a store takes.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { command } from './lib/command.ts';
import { passOn } from './lib/passOn.ts';
import { ROOT } from './lib/paths.ts';
import { Trouble } from './lib/Trouble.ts';

/** The version that React Native's build asks for. */
const JAVA = '17';

const words = process.argv.slice(2);
const isBundle = words.includes('--bundle');
const isForPeople = isBundle || words.includes('release');
const { env } = process;

if (!env.ANDROID_HOME && !env.ANDROID_SDK_ROOT) {
  throw new Trouble('This needs Android’s tools: install Android Studio and set ANDROID_HOME.');
}
if (javaVersion(env.JAVA_HOME) !== JAVA) {
  throw new Trouble(
    `This needs Java ${JAVA}, and no other version: install it from https://adoptium.net and set JAVA_HOME to its folder.`,
  );
}
if (isForPeople && !(env.VELLUMARY_KEYSTORE && env.VELLUMARY_KEY_PASSWORD)) {
  throw new Trouble(
    'What is made for people is signed: set VELLUMARY_KEYSTORE and VELLUMARY_KEY_PASSWORD, as the README tells under “On a phone”.',
  );
}
if (isForPeople) {
  // Stores and phones take a build only if its number is higher than the last one's. Minutes always are.
  env.ORG_GRADLE_PROJECT_buildNumber = String(Math.floor(Date.now() / 60_000));
  // An earlier native project lacks what app.json and the plugins have changed since.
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
  passOn(['expo', 'run:android', ...words]);
}

/** Each Java says in a file what it is: javaVersion('/opt/jdk-17.0.15') // '17' */
function javaVersion(folder = ''): string | undefined {
  const about = join(folder, 'release');
  if (!folder || !existsSync(about)) return undefined;
  return /^JAVA_VERSION="(\d+)/m.exec(readFileSync(about, 'utf8'))?.[1];
}
