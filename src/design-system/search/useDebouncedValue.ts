import { useState } from "react";
import { useDebouncedEffect } from "./useDebouncedEffect.ts";

/** Follows the value once it has been still for the delay. */
export function useDebouncedValue<Value>(value: Value, delay = 300): Value {
  const [settled, setSettled] = useState(value);
  useDebouncedEffect(() => setSettled(() => value), [value], delay);
  return settled;
}
