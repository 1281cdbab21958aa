// Excludes all data from Android's cloud backups and from the transfer to a new phone, which `allowBackup` doesn't turn
// off. Notes only leave the phone by the application's own sync and backups, when the user wants that.
const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');

// Storage that is readable before the phone is first unlocked has domains of its own, such as device_root. They must not
// be listed here: Android's lint doesn't know them, and release builds fail. Nothing is stored there.
const PLACES = ['root', 'file', 'database', 'sharedpref', 'external'];

const excludeAll = PLACES.map((domain) => `    <exclude domain="${domain}" path="." />`).join('\n');

const RULES = `<data-extraction-rules>
  <cloud-backup>
${excludeAll}
  </cloud-backup>
  <device-transfer>
${excludeAll}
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
