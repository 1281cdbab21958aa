import { Text } from 'react-native';

export function SavedScreen() {
  return <Text role="heading">Saved</Text>;
}
