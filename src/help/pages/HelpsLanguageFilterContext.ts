/*
 * Carries the switch between the reader's language and all languages from the layout that provides
 * it to the components below, and throws where no provider stands above them.
 */
import { createContext, useContext } from "react";

interface HelpsLanguageFilter {
  showAllLanguages: boolean;
  setShowAllLanguages: (showsAll: boolean) => void;
}

/**
 * The default is undefined and not a filter, so the hook can tell a missing provider from a switch
 * that is merely off.
 */
export const HelpsLanguageFilterContext = createContext<HelpsLanguageFilter | undefined>(undefined);

export function useHelpsLanguageFilter(): HelpsLanguageFilter {
  const filter = useContext(HelpsLanguageFilterContext);
  if (!filter) throw new Error("Missing HelpsLayout");
  return filter;
}
