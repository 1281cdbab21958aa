import { lendEmoji } from '@/platform/emoji';
import { FONT_ASSETS } from '@/theme/fontAssets';

export const drawEmoji = () => lendEmoji(Object.keys(FONT_ASSETS));
