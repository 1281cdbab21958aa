import { Pressable, Text, View } from 'react-native';
import { smsUrl, telUrl } from '@/model/text/phoneUrls';
import { useAccentInk, useTheme } from '@/theme/useTheme';
import { Icon, type Ionicon } from '@/ui/Icon';
import { openLink } from '@/ui/links/openLink';
import { tableStyles } from './tableStyles';

/** The number of somebody in a table of people, who can be called or texted right there. */
export function PhoneCell({ phone }: { phone: string }) {
  const styles = tableStyles(useTheme());
  return (
    <View role="cell" style={[styles.inside, styles.phone]}>
      <Text numberOfLines={1} style={[styles.text, styles.cell]}>
        {phone}
      </Text>
      <PhoneButton label={`Call ${phone}`} icon="call" url={telUrl(phone)} />
      <PhoneButton label={`Text ${phone}`} icon="chatbubble" url={smsUrl(phone)} />
    </View>
  );
}

function PhoneButton({ label, icon, url }: { label: string; icon: Ionicon; url: string }) {
  return (
    <Pressable role="button" aria-label={label} hitSlop={6} onPress={() => void openLink(url)}>
      <Icon fallback={icon} size={16} color={useAccentInk()} />
    </Pressable>
  );
}
