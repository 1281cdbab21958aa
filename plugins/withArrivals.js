// Passes links, files and texts from other applications to `modules/arrivals`, when the activity is created and when it
// gets a new intent. Otherwise they would be lost if Android has ended the application in the background.
const { withMainActivity } = require('expo/config-plugins');

const CREATED = '    super.onCreate(null)\n';
const RECEIVER = 'com.vellumary.arrivals.Arrivals';

const ON_CREATE = `    ${RECEIVER}.onCreate(this, savedInstanceState)\n`;
const ON_NEW_INTENT = `
  override fun onNewIntent(intent: android.content.Intent) {
    super.onNewIntent(${RECEIVER}.onNewIntent(this, intent))
  }
`;

module.exports = (config) =>
  withMainActivity(config, (project) => {
    const { contents } = project.modResults;
    if (contents.includes(RECEIVER)) return project;
    if (!contents.includes(CREATED)) throw new Error(`MainActivity lacks ${CREATED.trim()}`);
    project.modResults.contents = contents
      .replace(CREATED, ON_CREATE + CREATED)
      .replace(/\}\s*$/, (end) => ON_NEW_INTENT + end);
    return project;
  });
