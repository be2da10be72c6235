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
  const known: Partial<Record<string, string>> = values;
  return address.replaceAll(/:(\w+)/g, (place, name) => known[name] ?? place);
}
