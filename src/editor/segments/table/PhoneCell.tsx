import { Text, View } from 'react-native';
import { smsUrl, telUrl } from '@/model/text/phoneUrls';
import { useAccentInk, useTheme } from '@/theme/useTheme';
import { IconButton } from '@/ui/IconButton';
import { openLink } from '@/ui/links/openLink';
import { tableStyles } from './tableStyles';

/** A phone number in a table of people, with buttons to call and to text. */
export function PhoneCell({ phone }: { phone: string }) {
  const styles = tableStyles(useTheme());
  const button = {
    size: 16,
    color: useAccentInk(),
    reach: 6,
    radius: 14,
    style: styles.phoneButton,
  };
  return (
    <View role="cell" style={[styles.inside, styles.phone]}>
      <Text style={[styles.text, styles.number]}>{phone}</Text>
      <View style={styles.phoneButtons}>
        <IconButton
          {...button}
          label={`Call ${phone}`}
          icon="call"
          onPress={() => void openLink(telUrl(phone))}
        />
        <IconButton
          {...button}
          label={`Text ${phone}`}
          icon="chatbubble"
          onPress={() => void openLink(smsUrl(phone))}
        />
      </View>
    </View>
  );
}
