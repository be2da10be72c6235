import { useTranslation } from "react-i18next";
import { LoadFailure } from "../loader/LoadFailure.tsx";
import type { PartNotLoadedProps } from "../loader/PartNotLoaded.tsx";

/** Below a phone number that cannot be typed into. */
export function PhoneFieldNotLoaded({ retry }: PartNotLoadedProps) {
  const { t } = useTranslation();
  return <LoadFailure retry={retry}>{t("PhoneFieldNotLoaded")}</LoadFailure>;
}
