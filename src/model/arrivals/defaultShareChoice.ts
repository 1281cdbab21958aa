import { shareHost } from './shareItem';

export type ShareChoice = 'today' | 'page';

const DOCUMENT_HOSTS = [
  'docs.google.com',
  'drive.google.com',
  'sharepoint.com',
  'onedrive.live.com',
  '1drv.ms',
  'dropbox.com',
  'box.com',
  'notion.so',
  'notion.site',
  'atlassian.net',
  'airtable.com',
  'coda.io',
];

const RECIPE_HOST_RE =
  /recipe|food|kitchen|cook|bake|taste|delicious|epicurious|seriouseats|bonappetit|marmiton|chefkoch/;

const PAGE_PATH_RE =
  /\/(?:recipe|cooking|dish|meal)s?\/|\.(?:pdf|docx?|xlsx?|csv|md|txt)(?:\?|$)|\/(?:document|spreadsheets|presentation|file)\/d(?:\/|$)/i;

type Shared = { readonly file?: string; readonly url?: string };

/** Where the user most likely wants what they share: recipes and documents on a page, all else on Today. */
export function defaultShareChoice({ file, url }: Shared): ShareChoice {
  if (file) return 'page';
  if (!url || !URL.canParse(url)) return 'today';
  const { pathname, search } = new URL(url);
  const host = shareHost(url).toLowerCase();
  const isDocument = DOCUMENT_HOSTS.some((each) => host === each || host.endsWith(`.${each}`));
  const isForKeeps =
    isDocument || RECIPE_HOST_RE.test(host) || PAGE_PATH_RE.test(pathname + search);
  return isForKeeps ? 'page' : 'today';
}
