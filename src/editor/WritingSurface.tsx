import { View, type ViewProps } from 'react-native';

/**
 * A part of the screen that belongs to writing: the open note, and the bars that help. Pressing a
 * button in it leaves the keyboard where it is, as it does everywhere on a phone.
 */
export function WritingSurface(props: ViewProps) {
  return <View {...props} />;
}
