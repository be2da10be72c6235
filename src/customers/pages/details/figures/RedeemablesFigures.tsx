/*
 * Shows two counts taken from the loaded customer, each leading to its own page. They use
 * LabelledValue directly and not EditableFigure, because a press navigates and opens no editor.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import {
  buildCustomerCreditsLink,
  buildCustomerVouchersLink,
} from "../../../../core/addresses/customerLinks.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import { useCustomerDetails } from "../useCustomerDetails.ts";

/** How many packages and vouchers there are. They lead to the pages where these are changed. */
export function RedeemablesFigures() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // The counts are the lengths of the lists, so an expired package in credits is counted, though
  // it adds nothing to the total credit. A missing list counts as 0.
  const { customer, isLoading } = useCustomerDetails();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const customerId = customer?.customerId;
  // Both figures share this. The const assertion keeps the variant a literal type; as a plain
  // string it would not fit a prop that takes named variants.
  const look = {
    variant: isSmallScreen ? "mobile-row" : "emphasis-editable",
    isFetching: isLoading,
  } as const;
  return (
    <>
      <LabelledValue
        {...look}
        iconName="package"
        label={t("RedeemableItems")}
        onEdit={() => void navigate(buildCustomerCreditsLink({ customerId }))}
      >
        {customer?.credits?.length ?? 0}
      </LabelledValue>
      <LabelledValue
        {...look}
        iconName="voucher"
        label={t("RedeemableVouchers")}
        onEdit={() => void navigate(buildCustomerVouchersLink({ customerId }))}
      >
        {customer?.vouchers?.length ?? 0}
      </LabelledValue>
    </>
  );
}
