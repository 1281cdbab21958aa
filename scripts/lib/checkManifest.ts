import { AndroidConfig } from 'expo/config-plugins';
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

/** What other applications can start: the application, its icons, and what sets a widget up. */
const OPEN = ['.MainActivity', '.WidgetConfigurationActivity', ...ICONS.map(iconName)];

function iconName(icon: string): string {
  return `.MainActivity${icon}`;
}

const nameOf = ({ $ }: Part) => $['android:name'] ?? '';
const same = (some: readonly string[], others: readonly string[]) =>
  [...some].sort().join() === [...others].sort().join();

/** Looks at what the parts of the native project say of themselves to the phone. */
export async function checkManifest(file: string): Promise<void> {
  const { manifest } = await AndroidConfig.Manifest.readAndroidManifestAsync(file);
  const application = manifest.application?.[0] as unknown as Record<string, Part[]> & Part;
  const partsOf = (kind: string) => application[kind] ?? [];
  const all = ['activity', 'activity-alias', 'receiver', 'service', 'provider'].flatMap(partsOf);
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
    'others can start what isn’t for them': same(
      all.filter(({ $ }) => $['android:exported'] === 'true').map(nameOf),
      OPEN,
    ),
    'copies of the phone take the notes along':
      application.$['android:allowBackup'] === 'false' &&
      application.$['android:dataExtractionRules'] === '@xml/data_extraction_rules',
  };
  const faults = Object.keys(wanted).filter((fault) => !wanted[fault]);
  if (faults.length > 0) throw new Trouble(`The manifest is wrong: ${faults.join('; ')}.`);
}
