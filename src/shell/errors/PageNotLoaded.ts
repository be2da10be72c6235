/** Stands in for a whole page whose code did not arrive. The route's error page knows what to do then. */
export function PageNotLoaded({ failure }: { failure: unknown }): never {
  throw failure;
}
