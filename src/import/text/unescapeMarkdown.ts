/**
 * Code, in which backslashes stay, or a sign after a backslash. `parseText` reads the `\|` of tables. The lookarounds
 * let code begin only with a whole run of backticks. Otherwise a long run would take minutes.
 */
const ESCAPED_RE = /(?<!`)(`+)(?!`)[^`]{1,5000}\1|\\([!-/:-@[-`{}~])/g;

/**
 * Markdown in which the signs that were escaped stand for themselves.
 *
 *     unescapeMarkdown('P4ss\\*word\\*2024') // 'P4ss*word*2024'
 */
export const unescapeMarkdown = (markdown: string): string =>
  markdown.replace(ESCAPED_RE, (found, _code, sign?: string) => sign ?? found);
