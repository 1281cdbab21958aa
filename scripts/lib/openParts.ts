// Finds the components that any other application on the phone can reach, from the manifests of this application and of
// all packages.
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { XML } from 'expo/config-plugins';
import { strFromU8, unzipSync } from 'fflate';
import { command } from './command.ts';

const KINDS = ['activity', 'activity-alias', 'receiver', 'service', 'provider'] as const;

type Attributes = Record<string, string | undefined>;
type Part = { $: Attributes };
type Manifest = {
  $: Attributes;
  application?: Partial<Record<(typeof KINDS)[number], Part[]>>[];
};
type Source = { readonly xml: string; readonly namespace: string };

type Publication = { groupId: string; artifactId: string; version: string; repository: string };
type Project = { sourceDir: string; publication?: Publication };
type ExpoModules = { modules: { projects: Project[] }[] };
type ReactPackages = {
  reactNativePath: string;
  dependencies: Record<string, { platforms: { android?: { sourceDir: string } } }>;
};

async function resolve<T>(what: string): Promise<T> {
  const line = ['expo-modules-autolinking', what, '--platform', 'android', '--json'];
  return JSON.parse((await command(line)).output);
}

/** The manifest in a package's compiled library. A build uses this library, if there is one, instead of the sources. */
function finishedManifest(sourceDir: string, publication: Publication): string {
  const { groupId, artifactId, version, repository } = publication;
  const folder = join(dirname(sourceDir), repository, ...groupId.split('.'), artifactId, version);
  const archive = readFileSync(join(folder, `${artifactId}-${version}.aar`));
  const files = unzipSync(archive, { filter: ({ name }) => name === 'AndroidManifest.xml' });
  return strFromU8(files['AndroidManifest.xml'] ?? new Uint8Array());
}

function sourceOf({ sourceDir, publication }: Project): Source {
  if (publication) return { xml: finishedManifest(sourceDir, publication), namespace: '' };
  const script = ['build.gradle', 'build.gradle.kts']
    .map((name) => join(sourceDir, name))
    .find(existsSync);
  const gradle = script ? readFileSync(script, 'utf8') : '';
  const named = /manifest\.srcFile\s*\(?["'](.+?)["']/.exec(gradle)?.[1];
  const file = join(sourceDir, named ?? 'src/main/AndroidManifest.xml');
  return {
    xml: existsSync(file) ? readFileSync(file, 'utf8') : '<manifest/>',
    namespace: /namespace\s*=?\s*["'](.+?)["']/.exec(gradle)?.[1] ?? '',
  };
}

async function packageManifests(): Promise<readonly Source[]> {
  const [expo, react] = await Promise.all([
    resolve<ExpoModules>('resolve'),
    resolve<ReactPackages>('react-native-config'),
  ]);
  const packages = Object.values(react.dependencies).flatMap(({ platforms }) =>
    platforms.android ? [platforms.android] : [],
  );
  const reactNative = { sourceDir: join(react.reactNativePath, 'ReactAndroid') };
  const modules = expo.modules.flatMap(({ projects }) => projects);
  return [...modules, ...packages, reactNative].map(sourceOf);
}

/** The components of a manifest, each with its full name. */
async function partsOf({ xml, namespace }: Source): Promise<readonly (readonly [string, Part])[]> {
  const { manifest } = (await XML.parseXMLAsync(xml)) as unknown as { manifest: Manifest };
  const [application] = manifest.application ?? [];
  return KINDS.flatMap((kind) => application?.[kind] ?? []).map((part) => {
    const name = part.$['android:name'] ?? '';
    return [name.startsWith('.') ? `${manifest.$?.package ?? namespace}${name}` : name, part];
  });
}

const isOpen = ({ $ }: Part) =>
  $['android:exported'] === 'true' &&
  !$['android:permission'] &&
  !($['android:readPermission'] && $['android:writePermission']);

/**
 * The names of all components that other applications can reach without a permission. As in a build, the application's
 * own manifest overrides those of packages. Libraries that only Gradle downloads aren't included.
 */
export async function openParts(ownManifest: string, namespace: string): Promise<string[]> {
  const merged = new Map<string, Part>();
  for (const source of await packageManifests()) {
    for (const [name, part] of await partsOf(source)) merged.set(name, part);
  }
  const own = { xml: readFileSync(ownManifest, 'utf8'), namespace };
  for (const [name, part] of await partsOf(own)) {
    if (part.$['tools:node'] === 'remove') merged.delete(name);
    else merged.set(name, { $: { ...merged.get(name)?.$, ...part.$ } });
  }
  return [...merged].filter(([, part]) => isOpen(part)).map(([name]) => name);
}
