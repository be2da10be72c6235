import type { DOMAttributes } from "react";

/** No click ends a touch on a disabled control, and React Aria would go on waiting for it. */
export const ignoreDisabledPress = <Props extends DOMAttributes<Element>>(
  props: Props,
  isDisabled: boolean,
): Props => (isDisabled ? { ...props, onPointerDown: undefined } : props);
