import { Dimensions } from 'react-native';
import type { WatchNear } from './types';

export const watchNear: WatchNear = (view, onScrolled, listener, reach) => {
  let wasNear: boolean | undefined;
  const look = () =>
    view.measureInWindow((_left, top, _width, height) => {
      const screen = Dimensions.get('window').height;
      const isNear = top + height > -reach * screen && top < (1 + reach) * screen;
      if (isNear === wasNear) return;
      wasNear = isNear;
      listener(isNear);
    });
  look();
  return onScrolled(look);
};
