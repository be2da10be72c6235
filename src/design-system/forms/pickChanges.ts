/** The fields of the later state that are others than in the earlier one. */
export function pickChanges<State extends object>(before: State, after: State | null): Partial<State> {
  const changes: Partial<State> = {};
  for (const field in after) if (after[field] !== before[field]) changes[field] = after[field];
  return changes;
}
