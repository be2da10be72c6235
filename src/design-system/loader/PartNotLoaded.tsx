import { useTranslation } from "react-i18next";
import { LoadFailure } from "./LoadFailure.tsx";

export type PartNotLoadedProps = { retry: () => void };

export function PartNotLoaded({ retry }: PartNotLoadedProps) {
  const { t } = useTranslation();
  return <LoadFailure retry={retry}>{t("PartNotLoaded")}</LoadFailure>;
}
