// Whoever opens the application from the list of recent ones gets the intent that started it long ago, and
// the link or the shared text in it would take effect once more.
const { withMainActivity } = require('expo/config-plugins');

const START = '    super.onCreate(null)\n';
const FORGET = `    val isOld = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (isOld || savedInstanceState != null) {
      intent = android.content.Intent(android.content.Intent.ACTION_MAIN)
    }
`;

module.exports = (config) =>
  withMainActivity(config, (project) => {
    const { contents } = project.modResults;
    if (contents.includes(FORGET)) return project;
    if (!contents.includes(START)) throw new Error(`MainActivity lacks ${START.trim()}`);
    project.modResults.contents = contents.replace(START, FORGET + START);
    return project;
  });
