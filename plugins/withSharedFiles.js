// A shared text file comes as "text/plain", as shared words do, and whoever takes shares in would look for
// words in it and find none. A file that its sender names by a path, and not by an address that Android
// answers for, would end the application: there is nothing to read, so it starts as if nobody had sent it.
const beforeCreated = require('./lib/beforeCreated');

const TAKEN = 'takeSharedFile';
const INTENT = 'android.content.Intent';
const METHODS = `
  override fun onNewIntent(intent: ${INTENT}) {
    super.onNewIntent(${TAKEN}(intent))
  }

  private fun ${TAKEN}(sent: ${INTENT}): ${INTENT} {
    if (sent.action != ${INTENT}.ACTION_SEND) return sent
    @Suppress("DEPRECATION")
    val file = sent.getParcelableExtra<android.net.Uri>(${INTENT}.EXTRA_STREAM) ?: return sent
    if (file.scheme != "content") return ${INTENT}(${INTENT}.ACTION_MAIN)
    if (sent.type?.startsWith("text/plain") == true) sent.type = "text/x-file"
    return sent
  }
`;

module.exports = (config) => beforeCreated(config, `    intent = ${TAKEN}(intent)\n`, METHODS);
