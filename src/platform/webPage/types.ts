/**
 * The beginning of the HTML behind a public web address, asked for as a stranger without cookies.
 * Null when there is none to be had. It fails when nobody answers.
 */
export type ReadWebPage = (address: string, signal: AbortSignal) => Promise<string | null>;
