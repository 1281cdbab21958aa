let frame = 0;

/**
 * Runs the callback once the phone shows what React has just rendered. A caret set earlier would
 * reach the field before its new text, which then moves it. There is one keyboard, so each call
 * cancels the one before.
 *
 * The next frame may have begun before the phone got the update. A field that was there already
 * gets the callback in both frames, so that the next letter finds the caret in its place.
 */
export function onceDrawn(run: () => void, isThere: boolean): void {
  forgetDrawn();
  frame = requestAnimationFrame(() => {
    if (isThere) run();
    frame = requestAnimationFrame(run);
  });
}

export const forgetDrawn = () => cancelAnimationFrame(frame);
