const STIFFNESS = 400;
const DAMPING = 35;
/** Frames that come late move the spring no further than this, in seconds. */
const LONGEST_STEP = 1 / 30;

type SpringMovement = {
  from: number;
  to: number;
  /** Called with every position on the way. */
  show: (position: number) => void;
  onEnd: () => void;
};

/** Returns what stops the movement where it is. */
export function moveWithSpring({ from, to, show, onEnd }: SpringMovement): () => void {
  const isStill = matchMedia("(prefers-reduced-motion: reduce)").matches;
  let position = isStill ? to : from;
  let velocity = 0;
  let before = performance.now();
  let frame = requestAnimationFrame(move);

  function move(now: number) {
    // On a busy device the first frame may have begun before the movement did.
    const seconds = Math.min(Math.max(now - before, 0) / 1000, LONGEST_STEP);
    before = now;
    velocity += (STIFFNESS * (to - position) - DAMPING * velocity) * seconds;
    position += velocity * seconds;
    const isThere = Math.abs(to - position) < 0.01 && Math.abs(velocity) < 0.1;
    show(isThere ? to : position);
    if (isThere) onEnd();
    else frame = requestAnimationFrame(move);
  }

  return () => cancelAnimationFrame(frame);
}
