const { withMainActivity } = require('expo/config-plugins');

const CREATED = '    super.onCreate(null)\n';
const CLASS_END = /\}\s*$/;

/** Runs lines of Kotlin when the application opens, before all else. They may call the `methods`. */
module.exports = (config, lines, methods = '') =>
  withMainActivity(config, (project) => {
    const { contents } = project.modResults;
    if (contents.includes(lines)) return project;
    if (!contents.includes(CREATED)) throw new Error(`MainActivity lacks ${CREATED.trim()}`);
    project.modResults.contents = contents
      .replace(CREATED, lines + CREATED)
      .replace(CLASS_END, (end) => methods + end);
    return project;
  });
