import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";

/** Warns that somebody has that phone number already. The children name them and lead to them. */
export function PhoneNoOwner({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  return (
    <span role="status">
      {t("CustomerPhoneNoAlreadyExists")}: {children}
    </span>
  );
}
