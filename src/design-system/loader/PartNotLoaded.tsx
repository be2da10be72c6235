/*
 * Tells the user why a part of the program is not there and offers to try again. If FailedAgain is
 * set while the device is online, it also asks the program source for the served version at the
 * next start.
 */
import { useContext, useEffect } from "react";
import { useTranslation } from "react-i18next";
import { FailedAgain } from "../behaviour/loadOnDemand.tsx";
import { LoadFailure } from "./LoadFailure.tsx";
import { ProgramSourceContext } from "./ProgramSourceContext.ts";

export type PartNotLoadedProps = { retry: () => void };

export function PartNotLoaded({ retry }: PartNotLoadedProps) {
  const { t } = useTranslation();
  const { isOnline, startServedNext } = useContext(ProgramSourceContext);
  const needsReload = useContext(FailedAgain) && isOnline;
  useEffect(() => {
    // The reload would bring the same version again, which lacks the same part.
    if (needsReload) startServedNext().catch(() => {});
  }, [needsReload, startServedNext]);
  // `needsReload` implies being online, so offline gives "PartNeedsNetwork" even after a repeated
  // failure.
  const explanation = needsReload ? "PartNeedsReload" : isOnline ? "PartNotLoaded" : "PartNeedsNetwork";
  return <LoadFailure retry={retry}>{t(explanation)}</LoadFailure>;
}
