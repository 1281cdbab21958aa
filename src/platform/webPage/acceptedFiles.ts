/** The `Accept` header for downloads, with the preferred types first. */
export const ACCEPTED_FILES =
  'text/html,application/xhtml+xml,application/pdf,text/plain;q=0.9,*/*;q=0.5';
