/*
 * Switches between the list of next steps and the view that one of them opens. The list reports an
 * action, the action is looked up in a table of views, and the view gets the whole sale plus a
 * callback that brings the list back. The code of a view is fetched on demand, with a skeleton
 * while it loads and a notice if loading fails.
 */
import { type ComponentType, useState } from "react";
import { useTranslation } from "react-i18next";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { COMPLETED_ACTION } from "./COMPLETED_ACTION.ts";
import { CompletedActionList } from "./CompletedActionList.tsx";
import styles from "./completed.module.css";
import type { CompletedSale, FollowUpProps } from "./FollowUpProps.ts";

/**
 * Called once per view while the module loads. Calling it during a render would make a new
 * component type each time, and React would then remount the view and lose its state.
 */
const late = (fetchCode: () => Promise<ComponentType<FollowUpProps>>) =>
  loadOnDemand(fetchCode, { fallback: <Skeleton skeletonMinHeight={200} />, Failure: PartNotLoaded });

interface FollowUp {
  i18nTitle: string;
  /**
   * A translation key too, not finished text: it is translated first and then filled into the
   * title as its item.
   */
  i18nItem?: string;
  View: ComponentType<FollowUpProps>;
}

/**
 * Actions that open no view have no entry. For such an action the lookup gives undefined and the
 * list stays on screen.
 */
const FOLLOW_UPS: Partial<Record<COMPLETED_ACTION, FollowUp>> = {
  [COMPLETED_ACTION.shareReceipt]: {
    i18nTitle: "Sharee",
    i18nItem: "Receipt",
    View: late(async () => (await import("./ShareReceiptView.tsx")).ShareReceiptView),
  },
  [COMPLETED_ACTION.addCustomerNote]: {
    i18nTitle: "AddItemm",
    i18nItem: "customerNote",
    View: late(async () => (await import("./AddCustomerNoteView.tsx")).AddCustomerNoteView),
  },
  [COMPLETED_ACTION.addCustomerSignature]: {
    i18nTitle: "Addd",
    i18nItem: "CustomerSignature",
    View: late(async () => (await import("./AddCustomerSignatureView.tsx")).AddCustomerSignatureView),
  },
  [COMPLETED_ACTION.whatsappCustomer]: {
    i18nTitle: "WhatsappCustomer",
    View: late(async () => (await import("./WhatsappCustomerView.tsx")).WhatsappCustomerView),
  },
};

/** What a cashier does next: the list of actions, or the view that one of them has opened. */
export function CompletedActionsPanel(sale: CompletedSale) {
  const { t } = useTranslation();
  // Undefined stands for the list, which is where the panel starts.
  const [action, setAction] = useState<COMPLETED_ACTION>();
  const followUp = action && FOLLOW_UPS[action];
  const showList = () => setAction(undefined);
  // List and view replace each other, so the pressed row is gone once a view opens; the back
  // button takes the focus in its stead. The view gets the same callback as that button, so
  // finishing and going back end in the same place.
  return (
    <section className={styles.panel}>
      <Text $preset="h5">{t("Continue")} ...</Text>
      {followUp ? (
        <>
          <div className={styles.viewHead}>
            <Button autoFocus $size="small" iconName="back" onPress={showList}>
              {t("back")}
            </Button>
            <Text $preset="h5">
              {t(followUp.i18nTitle, { item: followUp.i18nItem && t(followUp.i18nItem) })}
            </Text>
          </div>
          <followUp.View {...sale} onDone={showList} />
        </>
      ) : (
        <CompletedActionList payment={sale.payment} onOpen={setAction} />
      )}
    </section>
  );
}
