/*
 * Holds the language switch of the help pages in local storage and provides it, by context, to
 * whichever nested route the Outlet draws. Routes that call useHelpsLanguageFilter must therefore
 * be nested under this layout.
 */
import { useMemo } from "react";
import { Outlet } from "react-router";
import { useLocalStorageState } from "../../core/storage/useLocalStorageState.ts";
import { HelpsLanguageFilterContext } from "./HelpsLanguageFilterContext.ts";

/** What the pages of the help centre share. */
export function HelpsLayout() {
  // False is the value until the reader chooses: topics are then narrowed to the reader's own
  // language. Another key would lose the choices already stored.
  const [showAllLanguages, setShowAllLanguages] = useLocalStorageState(
    "tessaro-helps-language-filter",
    false,
  );
  // A fresh object on each render would make every reader of the context render again. This one
  // changes only with the switch or its setter.
  const filter = useMemo(
    () => ({ showAllLanguages, setShowAllLanguages }),
    [showAllLanguages, setShowAllLanguages],
  );
  return (
    <HelpsLanguageFilterContext value={filter}>
      <Outlet />
    </HelpsLanguageFilterContext>
  );
}
