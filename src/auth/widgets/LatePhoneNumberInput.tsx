import { useTranslation } from "react-i18next";
import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import { TextField } from "../../design-system/fields/TextField.tsx";
import { PartNotLoaded, type PartNotLoadedProps } from "../../design-system/loader/PartNotLoaded.tsx";
import styles from "./LatePhoneNumberInput.module.css";

/** The list of countries is large, so the rest of the form can be filled in before it is there. */
export const LatePhoneNumberInput = loadOnDemand(
  async () => (await import("../../design-system/phone/PhoneNumberInput.tsx")).PhoneNumberInput,
  { fallback: <Placeholder />, Failure: NotLoaded },
);

function Placeholder() {
  return (
    <div className={styles.placeholder}>
      <DisabledField />
    </div>
  );
}

function NotLoaded({ retry }: PartNotLoadedProps) {
  return (
    <div>
      <DisabledField />
      <PartNotLoaded retry={retry} />
    </div>
  );
}

function DisabledField() {
  const { t } = useTranslation();
  return <TextField isDisabled label={t("PhoneNumber")} />;
}
