/** Code, in which backslashes stay, or a sign after a backslash. `parseText` reads the `\|` of tables. */
const ESCAPED_RE = /(`+)[^`]{1,5000}\1|\\([!-/:-@[-`{}~])/g;

/**
 * Markdown in which the signs that were escaped stand for themselves.
 *
 *     unescapeMarkdown('P4ss\\*word\\*2024') // 'P4ss*word*2024'
 */
export const unescapeMarkdown = (markdown: string): string =>
  markdown.replace(ESCAPED_RE, (found, _code, sign?: string) => sign ?? found);
