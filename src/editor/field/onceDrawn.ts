let frame = 0;

/**
 * Runs once the phone shows what React has just drawn. Whatever is asked of a field before that reaches
 * it before its new text does, which then moves the caret. There is one keyboard: only the latest runs.
 */
export function onceDrawn(run: () => void): void {
  forgetDrawn();
  // The first frame may have begun before the phone was told what to draw.
  frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(run);
  });
}

export const forgetDrawn = () => cancelAnimationFrame(frame);
