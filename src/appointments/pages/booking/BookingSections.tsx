import { useTranslation } from "react-i18next";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { listActiveAttributes } from "../../../customers/records/attributeValues.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { useBookingAttributeConfig } from "../../records/useBookingAttributeConfig.ts";
import { EventAttributesSection } from "../../widgets/form/EventAttributesSection.tsx";
import { EventDateTimeSection } from "../../widgets/form/EventDateTimeSection.tsx";
import { EventTitleNotesSection } from "../../widgets/form/EventTitleNotesSection.tsx";
import { BookingCustomersSection, BookingServicesSection, BookingStaffSection } from "./pickingSections.tsx";
import { SectionCard } from "./SectionCard.tsx";

export interface BookingSectionsProps {
  isBlocker: boolean;
}

/** They bring the rules of repetition along. */
const BlockerSections = loadOnDemand(async () => (await import("./BlockerSections.tsx")).BlockerSections, {
  fallback: <Skeleton skeletonMinHeight={520} />,
  Failure: PartNotLoaded,
});

/** The cards with a booking's fields, for a new one and a stored one alike. */
export function BookingSections({ isBlocker }: BookingSectionsProps) {
  const { t } = useTranslation();
  return (
    <>
      {isBlocker ? (
        <BlockerSections />
      ) : (
        <>
          <BookingCustomersSection />
          <BookingServicesSection />
          <BookingStaffSection />
          <SectionCard iconName="date" title={t("DateTime")}>
            <EventDateTimeSection />
          </SectionCard>
          <BookingAttributesSection />
        </>
      )}
      <SectionCard iconName="note" title={t("Description")}>
        <EventTitleNotesSection />
      </SectionCard>
    </>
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
