// Copies the licences of all packages and fonts into the application.
const { cpSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

module.exports = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const { projectRoot, platformProjectRoot } = project.modRequest;
      const assets = join(platformProjectRoot, 'app', 'src', 'main', 'assets');
      cpSync(join(projectRoot, 'public', 'licences.txt'), join(assets, 'licences.txt'));
      return project;
    },
  ]);
