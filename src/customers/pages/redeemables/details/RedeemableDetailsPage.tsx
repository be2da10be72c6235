/*
 * Runs the page of a single credit or voucher: it shows the customer's copy in a form, saves
 * edits, and deletes after a confirmation. The KINDS entry for redeemablesType supplies route,
 * schema, names and list link, while the calling page supplies the record, the join rules and the
 * write functions. A save reads the record afresh, lays the edits over it and writes the result. A
 * deletion goes from the button or menu through the dialog to deleteHeld, and then back to the
 * list.
 */
import { useIsFetching } from "@tanstack/react-query";
import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import {
  buildCustomerCreditsLink,
  buildCustomerVouchersLink,
  type RedeemablesType,
} from "../../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import type { JoinRules } from "../../../../core/services/recordChanges.ts";
import { useIsShown } from "../../../../design-system/behaviour/useIsShown.ts";
import { SolidButton } from "../../../../design-system/buttons/SolidButton.tsx";
import type { FormEdit } from "../../../../design-system/forms/useRecordForm.ts";
import { TessaroConfirmProceedModal } from "../../../../design-system/overlays/TessaroConfirmProceedModal.tsx";
import { MoreMenu } from "../../../../design-system/popovers/MoreMenu.tsx";
import { createFailureToast } from "../../../../design-system/toasts/createFailureToast.ts";
import { useGlobalToasts } from "../../../../shell/frame/useGlobalToasts.ts";
import { RecordPage } from "../../../../shell/record/RecordPage.tsx";
import { buildCustomerRedeemableDetailsBreadcrumbs } from "../../../records/customerBreadcrumbs.ts";
import { describeCustomerQuery } from "../../../records/customerQuery.ts";
import {
  getRedeemableId,
  nameRedeemable,
  type Redeemable,
} from "../../../records/redeemables/redeemableFacts.ts";
import { settleValidity } from "../../../records/redeemables/redeemableValidity.ts";
import { readRedeemable } from "../../../records/redeemables/writeRedeemable.ts";
import { useCustomerDetails } from "../../details/useCustomerDetails.ts";
import { useRedeemablesOwner } from "../useRedeemablesOwner.ts";
import {
  CUSTOMER_CREDIT_FORM_SCHEMA,
  CUSTOMER_VOUCHER_FORM_SCHEMA,
  FIELD_NAMES,
} from "./redeemableSchemas.ts";

export interface RedeemableDetailsPageProps<Held extends Redeemable> {
  redeemablesType: RedeemablesType;
  /** As the customer's record has it, if it does. */
  held: Held | undefined;
  /** Where the form needs to know more than is stored. */
  toForm?: (stored: Held) => Held;
  /**
   * NoInfer leaves it to the other props to settle Held, so a rule that does not fit is a type
   * error here instead of influencing the inferred type.
   */
  joins: JoinRules<NoInfer<Held>>;
  /**
   * Resolves to the record that goes back into the form after a save.
   */
  update: (edited: Held) => Promise<Held>;
  remove: (held: Held) => Promise<void>;
  isRemoving: boolean;
  /** The cards. On phones the first one has the menu in its header. */
  children: (held: Held, moreActions: ReactNode) => ReactNode;
}

const KINDS = {
  credits: {
    href: ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS_DETAILS,
    schema: CUSTOMER_CREDIT_FORM_SCHEMA,
    i18nName: "Credit",
    i18nTitle: "RedeemablePackageItems",
    // The second argument is given after a deletion and left out on the ordinary ways back to the
    // list.
    buildListLink: (customerId: string, deletedId?: string) =>
      buildCustomerCreditsLink({ customerId, recentlyDeletedCustomerCreditId: deletedId }),
  },
  vouchers: {
    href: ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS_DETAILS,
    schema: CUSTOMER_VOUCHER_FORM_SCHEMA,
    i18nName: "Voucher",
    i18nTitle: "RedeemableVouchers",
    buildListLink: (customerId: string, deletedId?: string) =>
      buildCustomerVouchersLink({ customerId, recentlyDeletedCustomerVoucherId: deletedId }),
  },
} as const;

/** What the pages of one credit and of one voucher have in common. */
export function RedeemableDetailsPage<Held extends Redeemable>(props: RedeemableDetailsPageProps<Held>) {
  const {
    redeemablesType,
    held,
    toForm = (stored) => stored,
    joins,
    update,
    remove,
    isRemoving,
    children,
  } = props;
  const { href, schema, i18nName, i18nTitle, buildListLink } = KINDS[redeemablesType];
  const { t } = useTranslation();
  const navigate = useNavigate();
  const isShown = useIsShown();
  const [isAsking, setAsking] = useState(false);
  const { addToast } = useGlobalToasts();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { customer, canEdit, error, refetch, onAddNotifications } = useCustomerDetails();
  const { businessId, customerId } = useRedeemablesOwner();
  // A copy from an earlier visit may lack what has been granted since.
  const isReading = useIsFetching({ queryKey: describeCustomerQuery(businessId, customerId).queryKey }) > 0;
  // Turns an absent record from undefined, still unknown, into null, known to be gone. While the
  // customer is loading or being read again, or a deletion is running, its absence proves nothing.
  const isMissing = customer !== null && !isReading && !isRemoving;
  // The spread comes last, so ids the record already has win and the page's own fill the gaps. The
  // schemas check businessId, so it has to be there.
  const complete = (stored: Held): Held => ({ businessId, customerId, ...stored });

  /** "Cancel" then shows what the save has met. */
  function joinChanges(stored: Held, { changes }: FormEdit<Held>): Held {
    // Fields that changes returns win, and the others keep their freshly read value. If it throws,
    // the customer is read again without waiting for the result, and the failure goes on to the
    // save, which then never reaches update.
    try {
      return { ...stored, ...changes(stored) };
    } catch (failure) {
      void refetch();
      throw failure;
    }
  }

  async function deleteHeld() {
    if (!held) return;
    try {
      // Has to finish before leaving, since the list link names the deleted record. Replacing the
      // history entry keeps the back button from returning to a page whose record is gone.
      await remove(held);
      // Whoever went on meanwhile stays where they are.
      if (isShown.current)
        await navigate(buildListLink(customerId, getRedeemableId(held)), { replace: true });
    } catch (failure) {
      // The ref is read after the wait, so it tells whether the page is shown now and not when the
      // deletion began. If it is, the failure goes to the page's own notifications, otherwise to a
      // global toast.
      (isShown.current ? onAddNotifications : addToast)(createFailureToast(failure));
    } finally {
      // Closes the dialog after success and failure alike.
      setAsking(false);
    }
  }

  // Shared by the header button on larger screens and the menu on phones, which each add their own
  // way of being disabled.
  const deletion = {
    label: t("Delete"),
    iconName: "delete",
    color: "danger",
    // Deletes nothing yet: it opens the dialog, whose onProceed runs deleteHeld.
    onClick: () => setAsking(true),
  } as const;
  // Is false on larger screens, which React renders as nothing; there the page header has the
  // button instead.
  const moreActions = isSmallScreen && (
    <MoreMenu $isLoading={isRemoving} items={[{ ...deletion, id: "delete", disabled: !canEdit }]} />
  );
  // The dash also serves as the sign for having no name, upon which the heading below falls back
  // to the general title of the kind.
  const name = held ? nameRedeemable(held, t) : "-";
  const id = held && getRedeemableId(held);
  // The heading adds the same record id as both creditId and voucherId; redeemablesType says which
  // kind it belongs to.
  const trail = {
    t,
    redeemablesType,
    id: customerId,
    name: customer?.customerName,
    reference: customer?.reference,
  };

  return (
    <>
      <RecordPage<Held>
        href={href}
        canEdit={canEdit}
        formName={t(i18nName)}
        record={held ? toForm(complete(held)) : isMissing ? null : undefined}
        error={error}
        refetch={refetch}
        schema={schema}
        fieldNames={FIELD_NAMES}
        validatesAtOnce={redeemablesType === "credits"}
        heading={() => ({
          title: name === "-" ? t(i18nTitle) : name,
          breadcrumbs: buildCustomerRedeemableDetailsBreadcrumbs({ ...trail, creditId: id, voucherId: id }),
        })}
        header={{ onNavigateBack: () => void navigate(buildListLink(customerId)) }}
        listHref={buildListLink(customerId)}
        additionalActions={
          isSmallScreen ? [] : [{ ...deletion, isDisabled: !canEdit, isLoading: isRemoving }]
        }
        hasOwnToast
        savesOnlyChanges
        joins={joins}
        save={async (edit) => {
          // Reading first means the edits are laid over what is stored now rather than over what
          // the page once loaded.
          const stored = complete(await readRedeemable({ businessId, customerId }, edit.values));
          // Works from the inside out: join the edits, settle the validity against the stored
          // record, write, then prepare the answer for the form just as the first load was
          // prepared. If the stored count is 3 and the edit returns nothing but a new note,
          // settleValidity receives the new note together with the count of 3.
          return toForm(complete(await update(settleValidity(stored, joinChanges(stored, edit)))));
        }}
      >
        {held && children(held, moreActions)}
      </RecordPage>
      <TessaroConfirmProceedModal
        visible={isAsking}
        header={t("DeleteFieldd", { field: t(i18nName) })}
        confirmActionButton={
          <SolidButton $color="danger" iconName="delete">
            {t("Delete")}
          </SolidButton>
        }
        onProceed={deleteHeld}
        onDismiss={() => setAsking(false)}
      >
        {t("ConfirmDeletingDesc", { field: `${name} (${customer?.customerName || "-"})` })}
      </TessaroConfirmProceedModal>
    </>
  );
}
