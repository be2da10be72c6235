import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { BOOKING_TYPE } from "../../../../contracts/bookings.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { listActiveAttributes } from "../../../customers/records/attributeValues.ts";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBookingAttributeConfig } from "../../records/useBookingAttributeConfig.ts";
import { BlockerSubTypeFields, BlockerTimeFields } from "../../widgets/form/blockerFields.tsx";
import { EventAttributesSection } from "../../widgets/form/EventAttributesSection.tsx";
import { EventDateTimeSection } from "../../widgets/form/EventDateTimeSection.tsx";
import { EventTitleNotesSection } from "../../widgets/form/EventTitleNotesSection.tsx";
import { useBookingForm } from "../../widgets/form/useBookingForm.ts";
import { BookingCustomersSection, BookingServicesSection, BookingStaffSection } from "./pickingSections.tsx";
import { SectionCard } from "./SectionCard.tsx";

export interface BookingSectionsProps {
  isBlocker: boolean;
}

/** The cards with a booking's fields, for a new one and a stored one alike. */
export function BookingSections({ isBlocker }: BookingSectionsProps) {
  const { t } = useTranslation();
  return (
    <>
      {isBlocker ? (
        <BlockerSubTypeSection />
      ) : (
        <>
          <BookingCustomersSection />
          <BookingServicesSection />
          <BookingStaffSection />
        </>
      )}
      <SectionCard iconName="date" title={t("DateTime")}>
        {isBlocker ? <BlockerTimeFields /> : <EventDateTimeSection />}
      </SectionCard>
      {!isBlocker && <BookingAttributesSection />}
      <SectionCard iconName="note" title={t("Description")}>
        <EventTitleNotesSection />
      </SectionCard>
    </>
  );
}

function BlockerSubTypeSection() {
  const { t } = useTranslation();
  const { branches } = useAppContext();
  const [subType, branchId] = useWatch({ control: useBookingForm().control, name: ["subType", "branchId"] });
  const branchName = branches?.find((branch) => branch.branchId === branchId)?.name ?? "-";
  return (
    <SectionCard iconName="blocker" title={t("Details")}>
      <BlockerSubTypeFields />
      {subType === BOOKING_TYPE.BranchBlocker && (
        <Text $colorTheme="subtle">{t("CurrentlySelectedBranch", { branchName })}</Text>
      )}
    </SectionCard>
  );
}

function BookingAttributesSection() {
  const { t } = useTranslation();
  const config = useBookingAttributeConfig(useAppContext().business?.businessId);
  if (config.isLoading) return <Skeleton skeletonMinHeight={180} />;
  if (listActiveAttributes(config.attributes).length === 0) {
    return <ReadingFailure failure={config.error} onRetry={config.refetch} />;
  }
  return (
    <SectionCard iconName="tag" title={t("CustomAttributes")}>
      <EventAttributesSection />
    </SectionCard>
  );
}
