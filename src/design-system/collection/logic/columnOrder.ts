/** Puts a column where another one is; those between make room. */
export function moveColumn(order: readonly string[], columnId: string, targetId: string): string[] {
  const target = order.indexOf(targetId);
  if (target < 0 || !order.includes(columnId)) return [...order];
  return order.filter((id) => id !== columnId).toSpliced(target, 0, columnId);
}

/**
 * A column that came after the order was stored stands behind the one it is defined behind. Stored columns that are
 * not defined (yet) keep their place.
 */
export function completeColumnOrder(
  stored: readonly string[] | null,
  definedIds: readonly string[],
): string[] {
  const order = [...(stored ?? definedIds)];
  for (const [index, id] of definedIds.entries()) {
    if (order.includes(id)) continue;
    const before = index === 0 ? undefined : definedIds[index - 1];
    order.splice(before === undefined ? 0 : order.indexOf(before) + 1, 0, id);
  }
  return order;
}
