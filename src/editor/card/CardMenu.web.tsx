import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { Pressable, View } from 'react-native';
import { noteName } from '@/model/notes/noteName';
import { useTheme } from '@/theme/useTheme';
import { Glass } from '@/ui/Glass';
import { Icon } from '@/ui/Icon';
import { MaterialMenu } from '@/ui/menu/MaterialMenu';
import { startsAtRight } from '../rows/rowSides';
import { useHasSticker } from './CornerSticker';
import type { CardMenuProps } from './cardMenuProps';
import { STICKER_ROOM } from './stickerRoom';
import '../editor.css';

/**
 * The button for a note's actions, for mouse and keyboard. It shows while one of them is on the
 * card.
 */
export function CardMenu({ block, side, actions, editing }: CardMenuProps) {
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const button = useFocusAfterEdit(editing);
  const hasSticker = useHasSticker(block);
  if (editing) return null;

  const offered = isOpen ? actions.filter(({ canRun }) => canRun()) : [];
  const name = noteName(block);
  const isFromRight = startsAtRight(side);
  const hook = {
    dataSet: { cardMenu: isOpen ? 'open' : '', side: isFromRight ? 'left' : 'right' },
  };
  return (
    <View
      {...hook}
      style={[
        { position: 'absolute', top: -8, zIndex: 1 },
        // In a wide window the button of a note from the right is beside the card, where no sticker is.
        hasSticker && (isFromRight ? { marginLeft: STICKER_ROOM } : { right: STICKER_ROOM }),
      ]}
    >
      <MaterialMenu
        open={isOpen}
        onClose={() => setOpen(false)}
        items={offered.map(({ name, label, run }) => ({
          key: name,
          label,
          // Later, since the menu gives the focus back as it closes: an action may move it
          // elsewhere.
          onPress: () => setTimeout(run),
        }))}
      >
        <Pressable
          ref={button}
          role="button"
          aria-label={name ? `Actions for ${name}` : 'Actions for this note'}
          aria-expanded={isOpen}
          style={{ padding: 4, borderRadius: 20 }}
          onPress={() => setOpen(true)}
        >
          <Glass style={{ padding: 6, borderRadius: 16 }}>
            <Icon fallback="ellipsis-horizontal" size={18} color={colors.text} />
          </Glass>
        </Pressable>
      </MaterialMenu>
    </View>
  );
}

let isByKeyboard = false;
const noteInput = ({ type }: Event) => {
  isByKeyboard = type === 'keydown';
};
window.addEventListener('keydown', noteInput, { capture: true });
window.addEventListener('pointerdown', noteInput, { capture: true });

/**
 * When an edit ends by keyboard, focuses the card's button: the next Tab goes on from there, not
 * from the top of the page.
 */
function useFocusAfterEdit(editing: boolean) {
  const button = useRef<ComponentRef<typeof Pressable>>(null);
  const wasEditing = useRef(editing);
  useEffect(() => {
    const isLeft = !editing && wasEditing.current && document.activeElement === document.body;
    if (isLeft && isByKeyboard) {
      (button.current as unknown as HTMLElement | null)?.focus({ preventScroll: true });
    }
    wasEditing.current = editing;
  }, [editing]);
  return button;
}
