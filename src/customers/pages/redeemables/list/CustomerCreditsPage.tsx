/*
 * Lays out what a customer holds of one kind, credits or vouchers, with the ways back to the
 * profile and on to the grant form. A wide screen gets a row of controls above a list and a
 * preview side by side, a small one the list alone with its actions in the header. The page keeps
 * only the view mode and whether the preview is open. Which item is picked does not pass through
 * here: the list and the preview both get it from useHeldRedeemables.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate, useParams } from "react-router";
import {
  buildCustomerDetailsLink,
  buildCustomerRedeemableCreateLink,
  type RedeemablesType,
} from "../../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { ScrollableContainer } from "../../../../design-system/display/pageBodies/ScrollableContainer.tsx";
import { SplitPanel } from "../../../../design-system/frames/SplitPanel.tsx";
import { MoreMenu } from "../../../../design-system/popovers/MoreMenu.tsx";
import { Tabs } from "../../../../design-system/tabs/Tabs.tsx";
import { ReadingFailure } from "../../../../design-system/toasts/ReadingFailure.tsx";
import { PageHeader } from "../../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../../shell/header/PageLayout.tsx";
import { buildCustomerRedeemablesBreadcrumbs } from "../../../records/customerBreadcrumbs.ts";
import { useCustomerDetails } from "../../details/useCustomerDetails.ts";
import styles from "./list.module.css";
import { RedeemablePreviewPanel } from "./RedeemablePreviewPanel.tsx";
import { RedeemablesList } from "./RedeemablesList.tsx";

export interface CustomerCreditsPageProps {
  redeemablesType: RedeemablesType;
}

const VIEW_MODES = [
  { id: "card", iconKey: "tiles", i18nLabel: "Cards" },
  { id: "table", iconKey: "list", i18nLabel: "Table" },
] as const;

/** The credits or the vouchers of one customer. */
export function CustomerCreditsPage({ redeemablesType }: CustomerCreditsPageProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Taken from the address and not from the customer, so the links can be built while the customer
  // is still being read.
  const { id: customerId } = useParams();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { customer, canEdit, error, refetch } = useCustomerDetails();
  // Matters on a wide screen only, as the small layout passes no view mode and the list falls back
  // to cards.
  const [viewMode, setViewMode] = useState<"card" | "table">("card");
  // Starts open. The button in the controls toggles it, and picking a tile opens it again.
  const [isPreviewOpen, setPreviewOpen] = useState(true);
  // There is no customer until the reading is done, and the empty object keeps this from failing
  // until then.
  const { customerName: name, reference } = customer ?? {};

  const addLabel = t("AddItemm", { item: t(redeemablesType === "credits" ? "RedeemableItems" : "Voucher") });
  // A member without the right to edit sees this action disabled, both in the small screen's menu
  // and in the wide screen's controls.
  const add = () => void navigate(buildCustomerRedeemableCreateLink({ customerId, redeemablesType }));
  const goBack = () => void navigate(buildCustomerDetailsLink(customerId));

  // The title has three cases: the name if there is one, "NewCustomer" for a customer that was
  // read but has no name, and plain "Customer" while there is none. The back button and the menu
  // for adding are passed on a small screen alone, since the wide layout has its own controls for
  // both.
  const header = (
    <PageHeader
      title={name || t(customer ? "NewCustomer" : "Customer")}
      breadcrumbs={{
        items: buildCustomerRedeemablesBreadcrumbs({ t, id: customerId, name, reference, redeemablesType }),
      }}
      {...(isSmallScreen && {
        onNavigateBack: goBack,
        actionsSlot: (
          <MoreMenu
            items={[{ id: "addItem", label: addLabel, iconName: "plus", disabled: !canEdit, onClick: add }]}
          />
        ),
      })}
    />
  );
  // Made once and placed in whichever of the two layouts is drawn.
  const failure = <ReadingFailure failure={error} onRetry={refetch} />;

  // Just one of the layouts is mounted at a time, so crossing the breakpoint mounts the list anew.
  // The view mode and the open preview outlast that, as they are kept in this page. On a small
  // screen there is no preview to fill, which is why the list is told that it is mobile and opens
  // the item's own page instead.
  return (
    <PageLayout href={ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS} headerSlot={header}>
      {isSmallScreen ? (
        <ScrollableContainer $isMobile>
          {failure}
          <RedeemablesList redeemablesType={redeemablesType} isMobile />
        </ScrollableContainer>
      ) : (
        <div className={styles.page}>
          {failure}
          <div className={styles.controls}>
            <Button $size="small" iconName="back" className={styles.back} onPress={goBack}>
              {t("BackToPagee", { page: t("Profile") })}
            </Button>
            <Tabs
              variant="pill"
              size="small"
              items={VIEW_MODES}
              selectedItem={viewMode}
              onItemSelected={setViewMode}
            />
            <IconButton
              iconName="rightSideBar"
              buttonName={t("Preview")}
              aria-pressed={isPreviewOpen}
              isActive={isPreviewOpen}
              onPress={() => setPreviewOpen(!isPreviewOpen)}
            />
            <Button $size="small" iconName="plus" isDisabled={!canEdit} onPress={add}>
              {addLabel}
            </Button>
          </div>
          <SplitPanel
            className={styles.panels}
            defaultRatio={0.55}
            minLeftWidth={400}
            minRightWidth={300}
            persistKey="customer-redeemables-split"
            isRightCollapsed={!isPreviewOpen}
            leftPanel={
              <RedeemablesList
                redeemablesType={redeemablesType}
                viewMode={viewMode}
                onItemSelected={() => setPreviewOpen(true)}
              />
            }
            rightPanel={<RedeemablePreviewPanel redeemablesType={redeemablesType} />}
          />
        </div>
      )}
    </PageLayout>
  );
}
