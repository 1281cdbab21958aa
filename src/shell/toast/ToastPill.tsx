import { Platform, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { LogoMark } from '@/brand/LogoMark';
import { Shine } from '@/brand/Shine';
import type { ToastSpec } from '@/state/useUI';
import type { ToastSkin } from '@/theme/catalogue/toastSkins';
import { toastWords } from '@/theme/catalogue/toastWords';
import { BRAND_FONT } from '@/theme/fonts';
import { toGrey } from '@/theme/palette';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { Bouncy } from '@/ui/motion/Bouncy';

type ToastPillProps = Pick<ToastSpec, 'message' | 'actionLabel' | 'sparkle'> & {
  skin?: ToastSkin;
  /** Whether the skin belongs to a gem's theme, and shines. */
  gem?: boolean;
  onAction: () => void;
  onActionFocus?: () => void;
  onActionBlur?: () => void;
};

/** The look of a toast: a plain dark pill, or the skin of a decorated theme. */
export function ToastPill({ message, actionLabel, sparkle, skin, gem, ...on }: ToastPillProps) {
  const { width, fontScale } = useWindowDimensions();
  // In large type there is no room for the message beside its button.
  const isCrowded = width < (skin ? 360 : 300) * fontScale;
  // What matters may come last: where to find a prize, or the name of a list.
  const lines = isCrowded ? 8 : 4;
  const hasIcon = sparkle && !skin;
  const words = skin && toastWords(skin);
  const soft = useTheme().lowSensory ? toGrey(SOFT_BLUE) : SOFT_BLUE;
  return (
    <View
      style={[
        styles.pill,
        actionLabel && styles.withAction,
        skin && dress(skin, gem),
        actionLabel && isCrowded && styles.stacked,
      ]}
    >
      {skin && gem && (
        <View style={[styles.shine, { borderRadius: skin.radius }]}>
          <Shine period={3600} strength={0.3} />
        </View>
      )}
      <View style={[styles.news, hasIcon && styles.withIcon, skin && styles.withBadge]}>
        {skin && <Badge skin={skin} />}
        {hasIcon && <Icon fallback="sparkles-outline" size={16} color={soft} />}
        <View style={styles.words}>
          {skin && (
            <Text
              style={[styles.caption, skin.mono && styles.mono, { color: words?.caption }]}
              numberOfLines={2}
            >
              {skin.caption}
            </Text>
          )}
          <Text
            style={[styles.message, skin && { color: skin.fg }, skin?.mono && styles.mono]}
            numberOfLines={lines}
          >
            {message}
          </Text>
        </View>
      </View>
      {actionLabel && (
        <Bouncy
          role="button"
          hitSlop={10}
          style={[styles.action, skin && styles.skinnedAction]}
          onFocus={on.onActionFocus}
          onBlur={on.onActionBlur}
          // A finger that trembles on Undo mustn't swipe the toast away.
          onTouchMove={(event) => event.stopPropagation()}
          onPress={on.onAction}
        >
          <Text style={[styles.actionLabel, { color: words?.action ?? soft }]}>{actionLabel}</Text>
        </Bouncy>
      )}
    </View>
  );
}

function dress({ bg, border, radius }: ToastSkin, gem = false) {
  return {
    paddingVertical: 9,
    paddingLeft: 8,
    borderRadius: radius,
    backgroundColor: bg,
    ...(border && { borderColor: border, borderWidth: gem ? 2.5 : 1.5 }),
  };
}

function Badge({ skin }: { skin: ToastSkin }) {
  const { badge, badgeBg, radius, mono, fg } = skin;
  const shape = { backgroundColor: badgeBg, borderRadius: radius < 20 ? 6 : 20 };
  return (
    <View style={[styles.badge, shape]} aria-hidden>
      {badge === 'logo' ? (
        <LogoMark size={16} color={LOGO_INK} accent={LOGO_INK} />
      ) : (
        <Text
          allowFontScaling={false}
          style={mono ? [styles.mono, styles.prompt, { color: fg }] : styles.emoji}
        >
          {badge}
        </Text>
      )}
    </View>
  );
}

const SOFT_BLUE = '#8FB0F7';
const LOGO_INK = '#0B0716';

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 48,
    maxWidth: '100%',
    borderRadius: 24,
    paddingHorizontal: 20,
    paddingVertical: 12,
    backgroundColor: '#2B2F35',
    // Visible only in the system's high-contrast mode, which removes backgrounds and shadows.
    borderWidth: 1,
    borderColor: 'transparent',
    boxShadow: '0 6px 20px rgba(0, 0, 0, 0.25)',
  },
  withAction: { paddingRight: 6, paddingVertical: 6 },
  stacked: {
    flexDirection: 'column',
    alignItems: 'stretch',
    gap: 8,
    paddingVertical: 12,
    paddingLeft: 12,
    paddingRight: 12,
  },
  shine: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  badge: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  emoji: { fontSize: 19 },
  prompt: { fontSize: 14 },
  // In browsers without emoji, only the application's own fonts have them (see `lendEmoji`).
  mono: { fontFamily: Platform.OS === 'web' ? BRAND_FONT.regular : 'monospace' },
  news: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  withIcon: { gap: 10 },
  withBadge: { gap: 12 },
  words: { flexShrink: 1 },
  caption: { fontSize: 11, lineHeight: 15, fontWeight: '800', letterSpacing: 0.8 },
  message: { color: '#FFFFFF', fontSize: 16, lineHeight: 21 },
  action: {
    minHeight: 36,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 18,
    backgroundColor: 'rgba(255, 255, 255, 0.14)',
  },
  skinnedAction: { backgroundColor: 'rgba(128, 128, 128, 0.18)' },
  actionLabel: { fontSize: 16, fontWeight: '700' },
});
