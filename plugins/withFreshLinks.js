// Whoever opens the application from the list of recent ones gets the intent that started it long ago, and
// the link or the shared text in it would take effect once more.
const beforeCreated = require('./lib/beforeCreated');

const FORGET = `    val isOld = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (isOld || savedInstanceState != null) {
      intent = android.content.Intent(android.content.Intent.ACTION_MAIN)
    }
`;

module.exports = (config) => beforeCreated(config, FORGET);
