/*
 * Runs the form in which credits or vouchers are added line by line and then granted together. The
 * kind picks the schema, the texts and the list to return to, while the caller supplies the line's
 * fields and the grant itself. A save checks the lines and hands them to grant. If that stops
 * halfway, the lines still to be granted are put back into the form before the error is thrown, so
 * that saving again goes on from there.
 */
import type { ReactNode } from "react";
import type { FieldValues } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import * as z from "zod/mini";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import {
  buildCustomerCreditsLink,
  buildCustomerVouchersLink,
  type RedeemablesType,
} from "../../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { describeFailure } from "../../../../core/services/describeFailure.ts";
import { filled } from "../../../../design-system/forms/textRules.ts";
import { useRecordForm } from "../../../../design-system/forms/useRecordForm.ts";
import { SortableFieldArray } from "../../../../design-system/lists/SortableFieldArray.tsx";
import { ReadingFailure } from "../../../../design-system/toasts/ReadingFailure.tsx";
import { Toast } from "../../../../design-system/toasts/Toast.tsx";
import { FormPage } from "../../../../shell/record/FormPage.tsx";
import { useSaveEnd } from "../../../../shell/record/useSaveEnd.ts";
import { buildCustomerRedeemableCreateBreadcrumbs } from "../../../records/customerBreadcrumbs.ts";
import { GrantFailure } from "../../../records/redeemables/GrantFailure.ts";
import { nameRedeemable } from "../../../records/redeemables/redeemableFacts.ts";
import { useCustomerDetails } from "../../details/useCustomerDetails.ts";
import { useRedeemablesOwner } from "../useRedeemablesOwner.ts";

export interface GrantPageProps<Line> {
  redeemablesType: RedeemablesType;
  /**
   * Copied for every line that is added, so two lines do not share one object.
   */
  newLine: Partial<Line>;
  /** The catalogue's lists that the lines choose from. */
  sources: { error: Error | null; refetch: () => unknown }[];
  /** Rejects with a GrantFailure when it stops halfway. */
  grant: (lines: Line[]) => Promise<unknown>;
  renderLine: (index: number) => ReactNode;
}

/** Each package is a write of its own: a price typed as the quantity would set off hundreds. */
const MOST_PACKAGES = 100;

/**
 * Builds the check for a list of lines, given the fields that this kind must have filled. The
 * objects are loose because lines carry more than is checked here, such as names, prices and the
 * marks of an earlier try. The quantity is a whole number from 1 up. For a package 100 passes and
 * 101 fails at the quantity field, while a service or a voucher may go higher.
 */
const listOf = (chosen: z.core.$ZodLooseShape) =>
  z.object({
    items: z.array(
      z.looseObject({ ...chosen, quantity: z.int().check(z.gte(1)) }).check(
        z.refine(({ type, quantity }) => type !== CATALOGUE_TYPE.PACKAGE || quantity <= MOST_PACKAGES, {
          path: ["quantity"],
          error: "AtMost100Packages",
        }),
      ),
    ),
  });

/**
 * What differs between the two kinds. A credit line needs an item id, a voucher line the voucher
 * object itself, so a new line without one fails with the text given here.
 */
const KINDS = {
  credits: {
    href: ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS_CREATE,
    i18nName: "RedeemablePackageItems",
    schema: listOf({ itemId: filled }),
    buildListLink: buildCustomerCreditsLink,
  },
  vouchers: {
    href: ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS_CREATE,
    i18nName: "Voucher",
    schema: listOf({ voucher: z.looseObject({}, "FieldCannotBeEmpty") }),
    buildListLink: buildCustomerVouchersLink,
  },
} as const;

const NO_LINES = { items: [] };

/** Gives a customer packages, items or vouchers by hand, outside a sale. */
export function GrantPage<Line>({
  redeemablesType,
  newLine,
  sources,
  grant,
  renderLine,
}: GrantPageProps<Line>) {
  const { href, i18nName, schema, buildListLink } = KINDS[redeemablesType];
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { customer, canEdit } = useCustomerDetails();
  const { customerId } = useRedeemablesOwner();
  // Leads to the list of the kind that was granted, for the same customer.
  const end = useSaveEnd({
    formName: t(i18nName),
    hasOwnToast: true,
    goOn: () => void navigate(buildListLink({ customerId })),
  });

  const form = useRecordForm<FieldValues>({
    record: NO_LINES,
    schema,
    ...end,
    isDisabled: !canEdit,
    async save({ values: { items } }) {
      // Without lines there is nothing to send, so grant is not called.
      if (items.length === 0) return undefined;
      // goOnWithRest throws in every case, so the line below is reached only when all lines were
      // granted. It then empties the form.
      await grant(items).catch(goOnWithRest);
      return NO_LINES;
    },
  });

  /** What was granted leaves the form, or the next save would grant it again. */
  function goOnWithRest(failure: unknown): never {
    // Any other error tells nothing about what was granted, so the lines stay as they are.
    if (!(failure instanceof GrantFailure)) throw failure;
    const { granted, rest, cause } = failure;
    // This has to come before the throws below. If one of two like packages went through, the line
    // comes back with a quantity of 1.
    form.formMethods.setValue("items", rest, { shouldDirty: true });
    // With nothing granted there is no part to report, and the cause speaks for itself.
    if (granted.length === 0) throw cause;
    const names = granted.map((held) => nameRedeemable(held, t)).join(", ");
    throw new Error(t("GrantedInPart", { names, reason: describeFailure(cause) }), { cause });
  }

  const trail = {
    t,
    redeemablesType,
    id: customerId,
    name: customer?.customerName,
    reference: customer?.reference,
  };
  // The first failure is the one shown, but a retry reads all the failed lists again.
  const failed = sources.filter(({ error }) => error);
  return (
    <FormPage
      form={form}
      href={href}
      canEdit={canEdit}
      fieldNames={{ items: "Item" }}
      heading={() => ({
        title: t("CreateFieldd", { field: t(i18nName) }),
        breadcrumbs: buildCustomerRedeemableCreateBreadcrumbs(trail),
      })}
    >
      <Toast toastId="add-package-warning" variant="banner" color="warning" hideClose>
        {t("AddPackageWarning")}
      </Toast>
      <ReadingFailure
        failure={failed[0]?.error ?? null}
        onRetry={() => failed.map(({ refetch }) => refetch())}
      />
      {canEdit && (
        // The lines are replaced by what is left of them when a save fails, so they hold still while it runs.
        <div inert={form.isSaving}>
          <SortableFieldArray
            fieldArrayName="items"
            renderHeader={(index) => `${t("Item")} ${index + 1}`}
            renderFields={renderLine}
            getDefaultValue={() => ({ ...newLine })}
          />
        </div>
      )}
    </FormPage>
  );
}
