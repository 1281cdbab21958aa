import { Screensaver } from '@/play/playful';
import { PullTick } from './PullTick';
import { WindDownDim } from './WindDownDim';

/** What is drawn over the whole of Today, each above the ones before it. None of it takes touches. */
export const OverNotes = () => (
  <>
    <Screensaver />
    <WindDownDim />
    <PullTick />
  </>
);
