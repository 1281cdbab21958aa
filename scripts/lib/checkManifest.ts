import { AndroidConfig } from 'expo/config-plugins';
import { openParts } from './openParts.ts';
import { Trouble } from './Trouble.ts';

type Part = {
  $: Record<string, string | undefined>;
  'intent-filter'?: { action?: { $: Record<string, string> }[]; category?: object[] }[];
  'meta-data'?: { $: Record<string, string> }[];
};

/** What may change on a phone while somebody writes, without the screen starting anew. */
const CHANGES = [
  ...[
    'keyboard',
    'keyboardHidden',
    'navigation',
    'orientation',
    'screenSize',
    'smallestScreenSize',
  ],
  ...['screenLayout', 'density', 'fontScale', 'uiMode', 'locale', 'layoutDirection'],
];

const ICONS = ['Original', 'Midnight', 'Gold', 'ThatGirl', 'PlayerOne', 'Surfer', 'Cat', 'Goal'];

const APPLICATION = 'com.vellumary.app';

/** What every application on the phone can reach, because Android asks for no permission there. */
const OPEN = [
  // Links, texts and files arrive here, and home screens start it by one of its icons.
  ...['.MainActivity', ...ICONS.map(iconName)],
  // The home screen starts it when a widget is added. It shows pages to the user, and returns none.
  '.WidgetConfigurationActivity',
  // Looks at who asks, and answers only home screens.
  '.WidgetPictures',
].map((name) => APPLICATION + name);

function iconName(icon: string): string {
  return `.MainActivity${icon}`;
}

const nameOf = ({ $ }: Part) => $['android:name'] ?? '';
const same = (some: readonly string[], others: readonly string[]) =>
  [...some].sort().join() === [...others].sort().join();

/** Looks at what the parts of the native project, and of all packages in it, say of themselves to the phone. */
export async function checkManifest(file: string): Promise<void> {
  await checkOpenParts(file);
  const { manifest } = await AndroidConfig.Manifest.readAndroidManifestAsync(file);
  const application = manifest.application?.[0] as unknown as Record<string, Part[]> & Part;
  const partsOf = (kind: string) => application[kind] ?? [];
  const [main] = partsOf('activity').filter((part) => nameOf(part) === '.MainActivity');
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
      same(icons.map(nameOf), ICONS.map(iconName)) &&
      same(icons.filter(({ $ }) => $['android:enabled'] === 'true').map(nameOf), [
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
