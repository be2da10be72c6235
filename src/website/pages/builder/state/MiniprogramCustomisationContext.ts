/*
 * Hands the builder's store, form and uploads down the tree through a React context. The context
 * carries the store object, not its state, so a component that has to follow the state subscribes
 * through useMiniprogramStore.
 */
import { createContext, useContext } from "react";
import { useStore } from "zustand";
import type { RecordForm } from "../../../../design-system/forms/useRecordForm.ts";
import type {
  MiniprogramCustomisationState,
  MiniprogramCustomisationStore,
} from "./createMiniprogramCustomisationStore.ts";
import type { MiniprogramSettingsFormValues } from "./miniprogramSettingsSchema.ts";
import type { Uploads } from "./useUploads.ts";

interface MiniprogramCustomisation {
  store: MiniprogramCustomisationStore;
  /** Its fields are reached through the form context as well. */
  form: RecordForm<MiniprogramSettingsFormValues>;
  /** A save waits for them. */
  uploads: Uploads;
}

export const MiniprogramCustomisationContext = createContext<MiniprogramCustomisation | undefined>(undefined);

/** The builder's store and form. */
export function useMiniprogramCustomisationContext(): MiniprogramCustomisation {
  const context = useContext(MiniprogramCustomisationContext);
  // Outside the provider the context holds its default, undefined. Throwing here lets callers use
  // the result without a check.
  if (!context) throw new Error("Missing MiniprogramCustomisationProvider");
  return context;
}

/**
 * The component is drawn again when the selected value changes, so select should return something
 * taken from the state: an object built anew on each call counts as a change.
 */
export const useMiniprogramStore = <Selected>(
  select: (state: MiniprogramCustomisationState) => Selected,
): Selected => useStore(useMiniprogramCustomisationContext().store, select);
