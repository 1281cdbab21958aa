let frame = 0;

/**
 * Runs once the phone shows what React has just drawn. Whatever is asked of a field before that reaches
 * it before its new text does, which then moves the caret. There is one keyboard: only the latest runs.
 *
 * The first frame may have begun before the phone was told what to draw. A field that stands there
 * already is asked in both, so that the next letter finds the caret in its place.
 */
export function onceDrawn(run: () => void, isThere: boolean): void {
  forgetDrawn();
  frame = requestAnimationFrame(() => {
    if (isThere) run();
    frame = requestAnimationFrame(run);
  });
}

export const forgetDrawn = () => cancelAnimationFrame(frame);
