/** The names of the places in an address: "id" and "creditId" of "/customers/:id/credits/:creditId". */
type PlaceOf<Address> = Address extends `${string}/:${infer Name}/${infer Rest}`
  ? Name | PlaceOf<`/${Rest}`>
  : Address extends `${string}/:${infer Name}`
    ? Name
    : never;

/** Puts values into the places of an address, as they are. */
export function fillAddress<Address extends string>(
  address: Address,
  values: Record<PlaceOf<Address>, string>,
): string {
  return Object.entries<string>(values).reduce(
    // A function, since a "$" in a text would be read as a pattern.
    (filled, [name, value]) => filled.replace(`:${name}`, () => value),
    address as string,
  );
}
