/*
 * Tells that a record of the given name could not be found and, where there is a list to return
 * to, offers a button that leads there.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { Button } from "../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../design-system/display/EmptyState.tsx";

export interface RecordNotFoundProps {
  /** What the record is called. */
  name: string;
  /**
   * Without an address the button is left out and the text stands alone.
   */
  listHref?: string | undefined;
}

export function RecordNotFound({ name, listHref }: RecordNotFoundProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  return (
    <EmptyState
      variant="full-page"
      title={t("RecordNotFound", { name })}
      actions={listHref && <Button onPress={() => void navigate(listHref)}>{t("BackToList")}</Button>}
    >
      {t("RecordNotFoundDesc")}
    </EmptyState>
  );
}
