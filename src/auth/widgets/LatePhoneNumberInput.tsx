import { useTranslation } from "react-i18next";
import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import { TextField } from "../../design-system/fields/TextField.tsx";
import type { PartNotLoadedProps } from "../../design-system/loader/PartNotLoaded.tsx";
import { PhoneFieldNotLoaded } from "../../design-system/phone/PhoneFieldNotLoaded.tsx";
import styles from "./LatePhoneNumberInput.module.css";

/** The list of countries is large, so the rest of the form can be filled in before it is there. */
export const LatePhoneNumberInput = loadOnDemand(
  async () => (await import("../../design-system/phone/PhoneNumberInput.tsx")).PhoneNumberInput,
  { fallback: <Placeholder />, Failure: NotLoaded },
);

function Placeholder() {
  const { t } = useTranslation();
  return (
    <div className={styles.placeholder}>
      <TextField isDisabled label={t("PhoneNumber")} />
    </div>
  );
}

function NotLoaded({ retry }: PartNotLoadedProps) {
  return (
    <div>
      <Placeholder />
      <PhoneFieldNotLoaded retry={retry} />
    </div>
  );
}
