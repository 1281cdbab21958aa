const { basename, extname } = require('node:path');
const { withAndroidManifest } = require('expo/config-plugins');
const putNamed = require('./putNamed');
const withSource = require('./withSource');

const withEntry = (config, name, actions) =>
  withAndroidManifest(config, (project) => {
    const [application] = project.modResults.manifest.application;
    application.receiver = putNamed(application.receiver, {
      $: { 'android:name': `.${name}`, 'android:exported': 'false' },
      'intent-filter': [{ action: actions.map((action) => ({ $: { 'android:name': action } })) }],
    });
    return project;
  });

/** Adds a broadcast receiver for some actions. `source` returns the code of its class. */
module.exports = (config, { file, actions, source }) =>
  withSource(withEntry(config, basename(file, extname(file)), actions), file, source);
