// A file reaches the application shared by another one, or opened from a list of files. Both come as the
// link to the screen that reads it, with the name that only its owner knows. The package that takes shared
// texts in would copy a file before anybody sees something, and end the application over one without a type.
// A file that its sender names by a path, and not by an address that Android answers for, can't be read: the
// application starts as if nobody had sent it.
const beforeCreated = require('./lib/beforeCreated');

const INTENT = 'android.content.Intent';
const URI = 'android.net.Uri';
const NAME = 'android.provider.OpenableColumns.DISPLAY_NAME';

const METHODS = `
  override fun onNewIntent(intent: ${INTENT}) {
    super.onNewIntent(takeFile(intent))
  }

  private fun takeFile(sent: ${INTENT}): ${INTENT} {
    val isShared = sent.action == ${INTENT}.ACTION_SEND
    @Suppress("DEPRECATION")
    val shared = sent.getParcelableExtra<android.os.Parcelable>(${INTENT}.EXTRA_STREAM) as? ${URI}
    val file = (if (isShared) shared else sent.data) ?: return sent
    if (file.scheme != "content") return if (isShared) ${INTENT}(${INTENT}.ACTION_MAIN) else sent
    val link = "vellumary:///import-open?uri=" + ${URI}.encode(file.toString()) +
      "&name=" + ${URI}.encode(nameOf(file))
    return ${INTENT}(${INTENT}.ACTION_VIEW, ${URI}.parse(link)).setFlags(sent.flags)
  }

  private fun nameOf(file: ${URI}): String =
    try {
      contentResolver.query(file, arrayOf(${NAME}), null, null, null)?.use {
        if (it.moveToFirst()) it.getString(0) else null
      } ?: ""
    } catch (error: Exception) {
      ""
    }
`;

module.exports = (config) => beforeCreated(config, '    intent = takeFile(intent)\n', METHODS);
