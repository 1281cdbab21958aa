import { own } from '@/model/own';
import { SETTINGS_TITLES } from '@/screens/settings/settingsTitles';

/**
 * The name of a screen in the browser's tab and history, from its route. It never contains the title of a page or
 * note, which other people might read there.
 *
 *     screenName(['(tabs)', '(pages)', 'page', '[id]']) // 'Page'
 *     screenName(['share-card']) // 'Share card'
 *     screenName(['settings', 'font']) // 'Writing Font'
 */
export function screenName(segments: readonly string[]): string {
  const name = segments.findLast((segment) => !/^[[(]/.test(segment)) ?? 'today';
  const title = segments[0] === 'settings' && own(SETTINGS_TITLES, name);
  if (title) return title;
  return name.charAt(0).toUpperCase() + name.slice(1).replaceAll('-', ' ');
}
