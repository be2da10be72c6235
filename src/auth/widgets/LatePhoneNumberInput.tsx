import { useTranslation } from "react-i18next";
import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import { TextField } from "../../design-system/fields/TextField.tsx";
import styles from "./LatePhoneNumberInput.module.css";

/** The list of countries is large, so the rest of the form can be filled in before it is there. */
export const LatePhoneNumberInput = loadOnDemand(
  async () => (await import("../../design-system/phone/PhoneNumberInput.tsx")).PhoneNumberInput,
  { fallback: <Placeholder /> },
);

function Placeholder() {
  const { t } = useTranslation();
  return (
    <div className={styles.placeholder}>
      <TextField isDisabled label={t("PhoneNumber")} />
    </div>
  );
}
