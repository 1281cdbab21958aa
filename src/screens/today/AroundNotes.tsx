import type { ReactNode } from 'react';
import { Shaking } from '@/play/Shaking';

/** What moves all of Today's notes, with everything around them. */
export const AroundNotes = ({ children }: { children: ReactNode }) => <Shaking>{children}</Shaking>;
