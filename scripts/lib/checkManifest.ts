import { AndroidConfig } from 'expo/config-plugins';
import { openParts } from './openParts.ts';
import { Trouble } from './Trouble.ts';

type Part = {
  $: Record<string, string | undefined>;
  'intent-filter'?: { action?: { $: Record<string, string> }[]; category?: object[] }[];
  'meta-data'?: { $: Record<string, string> }[];
};

/** Changes on the phone that must not restart the screen, because the user may be writing. */
const CHANGES = [
  'keyboard',
  'keyboardHidden',
  'navigation',
  'orientation',
  'screenSize',
  'smallestScreenSize',
  'screenLayout',
  'density',
  'fontScale',
  'uiMode',
  'locale',
  'layoutDirection',
];

const ICONS = ['Original', 'Midnight', 'Gold', 'ThatGirl', 'PlayerOne', 'Surfer', 'Cat', 'Goal'];

const APPLICATION = 'com.vellumary.app';

/** The components that all other applications on the phone may start, without a permission. */
const OPEN = [
  // Receives links, texts and files. Home screens start it by one of its icons.
  ...['.MainActivity', ...ICONS.map(iconName)],
  // Home screens start it when the user adds a widget. It shows pages to the user, but returns none to the caller.
  '.WidgetConfigurationActivity',
  // Checks the caller, and only returns images to home screens.
  '.WidgetPictures',
].map((name) => APPLICATION + name);

function iconName(icon: string): string {
  return `.MainActivity${icon}`;
}

const partName = ({ $ }: Part) => $['android:name'] ?? '';
const same = (some: readonly string[], others: readonly string[]) =>
  [...some].sort().join() === [...others].sort().join();

/** Checks the components that the manifests of the native project and of all packages declare. */
export async function checkManifest(file: string): Promise<void> {
  await checkOpenParts(file);
  const { manifest } = await AndroidConfig.Manifest.readAndroidManifestAsync(file);
  const application = manifest.application?.[0] as unknown as Record<string, Part[]> & Part;
  const partsOf = (kind: string) => application[kind] ?? [];
  const [main] = partsOf('activity').filter((part) => partName(part) === '.MainActivity');
  const icons = partsOf('activity-alias');
  const changes = main?.$['android:configChanges']?.split('|') ?? [];
  const actionsOf = (part?: Part) =>
    (part?.['intent-filter'] ?? []).flatMap(({ action = [] }) =>
      action.map(({ $ }) => ($['android:name'] ?? '').replace('android.intent.action.', '')),
    );

  const wanted: Record<string, boolean> = {
    'the screen starts anew when something changes around it': CHANGES.every((change) =>
      changes.includes(change),
    ),
    'links or shared texts don’t reach the application': same(actionsOf(main), [
      ...['VIEW', 'VIEW', 'SEND'],
    ]),
    'there isn’t one icon at the start, or one to choose is missing':
      same(icons.map(partName), ICONS.map(iconName)) &&
      same(icons.filter(({ $ }) => $['android:enabled'] === 'true').map(partName), [
        iconName('Original'),
      ]),
    'an icon starts nothing, or has no shortcuts': icons.every(
      (icon) =>
        icon.$['android:targetActivity'] === '.MainActivity' &&
        same(actionsOf(icon), ['MAIN']) &&
        icon['meta-data']?.some(({ $ }) => $['android:resource'] === '@xml/shortcuts'),
    ),
    'copies of the phone take the notes along':
      application.$['android:allowBackup'] === 'false' &&
      application.$['android:dataExtractionRules'] === '@xml/data_extraction_rules',
  };
  const faults = Object.keys(wanted).filter((fault) => !wanted[fault]);
  if (faults.length > 0) throw new Trouble(`The manifest is wrong: ${faults.join('; ')}.`);
}

async function checkOpenParts(file: string): Promise<void> {
  const open = await openParts(file, APPLICATION);
  const faults = [
    ...open
      .filter((name) => !OPEN.includes(name))
      .map((name) => `Every application on the phone can reach ${name}, without a permission.`),
    ...OPEN.filter((name) => !open.includes(name)).map((name) => `Nothing can start ${name}.`),
  ];
  if (faults.length > 0) throw new Trouble(faults.join('\n'));
}
