/**
 * A number of things in words. What takes more than an "s" is given in both forms.
 *
 *     howMany(3, 'page') // '3 pages'
 *     howMany(1, 'entry', 'entries') // '1 entry'
 */
export const howMany = (count: number, one: string, many = `${one}s`): string =>
  `${count} ${count === 1 ? one : many}`;
