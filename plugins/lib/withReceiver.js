const { mkdirSync, writeFileSync } = require('node:fs');
const { basename, extname, join } = require('node:path');
const { withAndroidManifest, withDangerousMod } = require('expo/config-plugins');
const putNamed = require('./putNamed');

const withEntry = (config, name, actions) =>
  withAndroidManifest(config, (project) => {
    const [application] = project.modResults.manifest.application;
    application.receiver = putNamed(application.receiver, {
      $: { 'android:name': `.${name}`, 'android:exported': 'false' },
      'intent-filter': [{ action: actions.map((action) => ({ $: { 'android:name': action } })) }],
    });
    return project;
  });

/** Adds a class that the phone calls for some actions, from a function that writes its file. */
module.exports = (config, { file, actions, source }) =>
  withDangerousMod(withEntry(config, basename(file, extname(file)), actions), [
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
