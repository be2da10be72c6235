import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { EmptyState } from "../../design-system/display/EmptyState.tsx";
import { useIsOnline } from "../../shell/errors/useIsOnline.ts";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { startServedNext } from "../../shell/updates/programFiles.ts";
import { useCartShelving } from "./useDrafts.ts";

/**
 * Takes the place of a page of the till whose code did not arrive while a sale is open. Its buttons have no icons:
 * those may be gone from the server, too.
 */
export function StrandedSale() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { shelfCart, isShelving } = useCartShelving();
  const isOnline = useIsOnline();
  return (
    <PageLayout href={ROUTES.CHECKOUT} headerSlot={<PageHeader title={t("Checkout")} />}>
      <EmptyState
        title={isOnline ? t("NewVersionHasToStart") : undefined}
        style={{ margin: "auto" }}
        actions={
          <>
            <SolidButton $color="brand" onPress={() => void navigate(-1)}>
              {t("BackToCart")}
            </SolidButton>
            <Button isDisabled={!isOnline} $isLoading={isShelving} onPress={() => void shelfCart()}>
              {t("SaveForLater")}
            </Button>
            <Button
              isDisabled={!isOnline || isShelving}
              onPress={() => void startServedNext().finally(() => location.reload())}
            >
              {t("Reload")}
            </Button>
          </>
        }
      >
        {t(isOnline ? "NewVersionHasToStartDesc" : "PageNeedsNetwork")}
      </EmptyState>
    </PageLayout>
  );
}
