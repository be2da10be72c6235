/** Tells a copy from its source. */
export const nameCopy = <Item extends { name?: string; reference?: string }>(source: Item): Item => ({
  ...source,
  name: `${source.name ?? ""} (Copy)`,
  reference: source.reference ? `${source.reference}-copy` : undefined,
});
