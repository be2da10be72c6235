/** In a tab of its own, so that the cart stays where it is. */
export const openBeside = (address: string): void =>
  void window.open(address, "_blank", "noopener,noreferrer");
