// Bundles the themes' drawings for the browser: it loads them together when the first one is needed.
export { PlusCheck } from './PlusCheck';
export { SmallGem } from './SmallGem';
export { ThemeMark } from './ThemeMark';
