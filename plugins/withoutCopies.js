// Notes go to another phone by sync or by a backup, when their owner wants it. Android has two ways of its
// own, and to turn its backups off doesn't end the second: the copy that a new phone takes of an old one.
const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');

const PLACES = ['root', 'file', 'database', 'sharedpref', 'external'];
const ON_START = ['device_root', 'device_file', 'device_database', 'device_sharedpref'];

const nothing = [...PLACES, ...ON_START]
  .map((domain) => `    <exclude domain="${domain}" path="." />`)
  .join('\n');

const RULES = `<data-extraction-rules>
  <cloud-backup>
${nothing}
  </cloud-backup>
  <device-transfer>
${nothing}
  </device-transfer>
</data-extraction-rules>
`;

const withLink = (config) =>
  withAndroidManifest(config, (project) => {
    const { $ } = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    $['android:dataExtractionRules'] = '@xml/data_extraction_rules';
    return project;
  });

const withFile = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const folder = join(project.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, 'data_extraction_rules.xml'), RULES);
      return project;
    },
  ]);

module.exports = (config) => withFile(withLink(config));
