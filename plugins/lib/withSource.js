const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

/** Adds a class to the native project. `source` returns its code for the application's package name. */
module.exports = (config, file, source) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const application = project.android.package;
      const { platformProjectRoot } = project.modRequest;
      const folder = join(platformProjectRoot, 'app/src/main/java', ...application.split('.'));
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, file), source(application));
      return project;
    },
  ]);
