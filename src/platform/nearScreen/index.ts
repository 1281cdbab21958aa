import { Dimensions } from 'react-native';
import type { WatchNear } from './types';

export const watchNear: WatchNear = (view, onScrolled, listener) => {
  const look = () =>
    view.measureInWindow((_left, top, _width, height) => {
      const screen = Dimensions.get('window').height;
      listener(top + height > -screen && top < 2 * screen);
    });
  look();
  return onScrolled(look);
};
