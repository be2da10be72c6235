import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { BOOKING_TYPE } from "../../../../contracts/bookings.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { BlockerSubTypeFields, BlockerTimeFields } from "../../widgets/form/blockerFields.tsx";
import { useBookingForm } from "../../widgets/form/useBookingForm.ts";
import { SectionCard } from "./SectionCard.tsx";

/** Whose time is blocked, and when. */
export function BlockerSections() {
  const { t } = useTranslation();
  const { branches } = useAppContext();
  const [subType, branchId] = useWatch({ control: useBookingForm().control, name: ["subType", "branchId"] });
  const branchName = branches?.find((branch) => branch.branchId === branchId)?.name ?? "-";
  return (
    <>
      <SectionCard iconName="blocker" title={t("Details")}>
        <BlockerSubTypeFields />
        {subType === BOOKING_TYPE.BranchBlocker && (
          <Text $colorTheme="subtle">{t("CurrentlySelectedBranch", { branchName })}</Text>
        )}
      </SectionCard>
      <SectionCard iconName="date" title={t("DateTime")}>
        <BlockerTimeFields />
      </SectionCard>
    </>
  );
}
