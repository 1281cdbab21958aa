/** Code, where a backslash is one, or a sign behind a backslash. Cells of a table look for `\|` themselves. */
const ESCAPED_RE = /(`+)[^`]{1,5000}\1|\\([!-/:-@[-`{}~])/g;

/**
 * Markdown in which the signs that were escaped stand for themselves.
 *
 *     unescapeMarkdown('P4ss\\*word\\*2024') // 'P4ss*word*2024'
 */
export const unescapeMarkdown = (markdown: string): string =>
  markdown.replace(ESCAPED_RE, (found, _code, sign?: string) => sign ?? found);
