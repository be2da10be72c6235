import { useContext } from "react";
import { useTranslation } from "react-i18next";
import { FailedAgain } from "../behaviour/loadOnDemand.tsx";
import { LoadFailure } from "./LoadFailure.tsx";

export type PartNotLoadedProps = { retry: () => void };

export function PartNotLoaded({ retry }: PartNotLoadedProps) {
  const { t } = useTranslation();
  const hasFailedAgain = useContext(FailedAgain);
  return <LoadFailure retry={retry}>{t(hasFailedAgain ? "PartNeedsReload" : "PartNotLoaded")}</LoadFailure>;
}
