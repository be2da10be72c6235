import { useState } from "react";

/** The room for a list's first drawing. A list that appears together with its container has the window's. */
export function useFirstSize(container: HTMLElement | null) {
  const [size] = useState(() => ({
    width: container?.offsetWidth ?? window.innerWidth,
    height: container?.offsetHeight ?? window.innerHeight,
  }));
  return size;
}
