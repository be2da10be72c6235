/** Shows at once what all movements on the page lead to, for tests. What moves without an end goes on. */
export function endMovements(): void {
  for (const movement of document.getAnimations()) {
    if (movement.effect?.getComputedTiming().endTime !== Number.POSITIVE_INFINITY) movement.finish();
  }
}
