import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Flying } from '../effects/Flying';
import type { Played } from '../effects/usePlayed';
import { SLOT } from './slot';

type HeaderToyProps = {
  label: string;
  played: Played;
  onPress: () => void;
  children: ReactNode;
  /** Drawn above the toy, without moving with it. */
  over?: ReactNode;
};

/** A small animated drawing beside the application's name, which reacts to a tap. */
export const HeaderToy = ({ label, played, onPress, children, over }: HeaderToyProps) => (
  <Pressable role="button" aria-label={label} hitSlop={8} style={styles.slot} onPress={onPress}>
    <Flying {...played} style={styles.art}>
      {children}
    </Flying>
    {over}
  </Pressable>
);

const styles = StyleSheet.create({
  slot: {
    width: SLOT.width,
    height: SLOT.height,
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  art: { height: SLOT.art, justifyContent: 'flex-end', transformOrigin: 'bottom' },
});
