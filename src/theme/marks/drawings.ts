// What themes draw in their own hand, as the browser fetches it: one file, with the first of them.
export { PlusCheck } from './PlusCheck';
export { SmallGem } from './SmallGem';
export { ThemeMark } from './ThemeMark';
