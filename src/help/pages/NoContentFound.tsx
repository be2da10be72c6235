import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../design-system/display/EmptyState.tsx";

/** Offers the way back to the help centre's first page, unless the page is there and only empty. */
export function NoContentFound({ leadsBack = false }: { leadsBack?: boolean }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  return (
    <EmptyState
      title={t("NoContentFound")}
      actions={
        leadsBack && <Button onPress={() => void navigate(ROUTES.HELPS_MAIN)}>{t("BackToHome")}</Button>
      }
    />
  );
}
