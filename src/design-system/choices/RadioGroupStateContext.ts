import { createContext, useContext } from "react";
import type { RadioGroupState } from "react-stately/useRadioGroupState";

/** What is selected in the group around an option. */
export const RadioGroupStateContext = createContext<RadioGroupState | undefined>(undefined);

export function useRadioGroupContext(): RadioGroupState {
  const state = useContext(RadioGroupStateContext);
  if (!state) throw new Error("A radio option must stand in a radio group");
  return state;
}
