import { Dimensions } from 'react-native';
import type { WatchNear } from './types';

export const watchNear: WatchNear = (view, onScrolled, listener, reach) => {
  const look = () =>
    view.measureInWindow((_left, top, _width, height) => {
      const screen = Dimensions.get('window').height;
      listener(top + height > -reach * screen && top < (1 + reach) * screen);
    });
  look();
  return onScrolled(look);
};
